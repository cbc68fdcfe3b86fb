#include "game/ui/popups/PopupClosingSequence.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/popups/Popup.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Game {

REGISTER_TYPE(PopupClosingSequence);

void PopupClosingSequence::Describe(Engine::TypeBuilder<PopupClosingSequence>& type)
{
    type.Field("_finishTransformId", &PopupClosingSequence::_finishTransformId);
}

void PopupClosingSequence::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popup, _transformLookupSystem);
}

void PopupClosingSequence::OnEnabled() { _popup->Hiding.Add(WhileEnabled(this), &PopupClosingSequence::OnHiding); }

/// Without the place it goes with the popup. The place itself may come and go meanwhile, its canvas stays.
void PopupClosingSequence::OnHiding()
{
    const auto place = _transformLookupSystem->FindTransform(_finishTransformId);
    if (!place)
        return;
    GetObject().SetParent(&place->GetObject().GetInParents<Engine::Canvas>()->GetObject());
    const auto movement = GetObject().Get<Core::MovementSequence>();
    movement->Finished.Add(this, &PopupClosingSequence::OnArrived);
    movement->Move(place->GetPosition());
}

/// By itself, since the popup's services are gone by then.
void PopupClosingSequence::OnArrived() { GetObject().Destroy(); }

}
