/*
 * Two small components that each offer one named operation and pass it to an object from the
 * container. Injection must have run before an operation is called.
 */
#include "game/blocks/ClosePopupsAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ClosePopupsAction);
REGISTER_TYPE(CloseInjectedPopupAction);

void ClosePopupsAction::Describe(Engine::TypeBuilder<ClosePopupsAction>& type)
{
    type.Operation("ClosePopups", &ClosePopupsAction::ClosePopups);
}

void ClosePopupsAction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_popupSystem); }

// Goes to the popup system, so it is not bound to the popup around it.
void ClosePopupsAction::ClosePopups() { _popupSystem->HideAll(); }

void CloseInjectedPopupAction::Describe(Engine::TypeBuilder<CloseInjectedPopupAction>& type)
{
    type.Operation("ClosePopup", &CloseInjectedPopupAction::ClosePopup);
}

// The container that is passed in decides which popup will be closed.
void CloseInjectedPopupAction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_popup); }

void CloseInjectedPopupAction::ClosePopup() { _popup->Hide(); }

}
