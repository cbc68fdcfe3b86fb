/*
 * Moves the view of an item along with its chip and plays its end when that chip is consumed. Ride
 * hangs the view below the chip's view target and listens to the chip's impacts. A consuming
 * impact other than a replacement detaches it, shows the effect and starts the clip, after which
 * the object is disposed of.
 */
#include "match3/mechanics/ways/ChipCollectablePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/presentation/ViewParentController.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCollectablePresenter);

void ChipCollectablePresenter::Describe(Engine::TypeBuilder<ChipCollectablePresenter>& type)
{
    type.Field("_consumptionAnimation", &ChipCollectablePresenter::_consumptionAnimation)
        .Field("_consumptionEffect", &ChipCollectablePresenter::_consumptionEffect);
}

void ChipCollectablePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gridSystem);
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void ChipCollectablePresenter::Ride(Engine::Ref<ChipComponent> chip)
{
    // Comes first, so that a chip the view has left can no longer trigger its end.
    EndListening();
    if (!chip) {
        GetObject().SetParent(&_gridSystem->GetObject());
        return;
    }
    chip->Impacts.Impacting.Add(this, &ChipCollectablePresenter::OnChipImpacting);
    // Without a controller or a target, the chip's own object is the parent.
    const auto parent = chip->GetObject().Get<ViewParentController>();
    GetObject().SetParent(
        parent && parent->GetViewTarget() ? &parent->GetViewTarget()->GetObject() : &chip->GetObject());
    GetTransform().SetLocalPosition({});
}

void ChipCollectablePresenter::OnChipImpacting(ChipComponent& chip, const ImpactTypeRef& type)
{
    if (!chip.Impacts.IsConsumed() || type == _replaceImpactType)
        return;
    // The view has to leave the chip before the clip starts, or it could vanish together with the
    // chip's object.
    Ride(nullptr);
    if (_consumptionEffect)
        _instantiator->Instantiate(*_consumptionEffect, GetTransform().GetPosition(), &_gridSystem->GetObject());
    Start(ShowEnd());
}

Engine::Routine ChipCollectablePresenter::ShowEnd()
{
    co_await Engine::PlayToEnd(GetObject().Get<Engine::ClipPlayer>(), _consumptionAnimation);
    _instantiator->DisposeGameObject(GetObject());
}

}
