/*
 * Brings the player to the pet by one of two ways, chosen by whether a loading sequence could be
 * resolved.
 */
#include "game/ui/navigation/VisitPetAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(VisitPetAction);

void VisitPetAction::Describe(Engine::TypeBuilder<VisitPetAction>& type)
{
    type.Operation("Visit", &VisitPetAction::Visit);
}

void VisitPetAction::InjectDependencies(Core::DependencyContainer& container)
{
    _wayHome = container.ResolveOptional<Core::LoadingSequenceMeta>();
    container.Resolve(_popupSystem);
}

void VisitPetAction::Visit()
{
    // With a sequence the location has to be loaded; without one, hiding all popups is enough.
    if (_wayHome)
        _wayHome->LoadLocation();
    else
        _popupSystem->HideAll();
}

}
