/*
 * Passes the request on to the popup system, either directly or once all open popups are hidden.
 */
#include "core/presentation/popups/ShowPopupContext.h"

#include "core/app/di/DependencyContainer.h"

namespace Morvane::Core {

void ShowPopupContext::InjectDependencies(DependencyContainer& container) { container.Resolve(_popupSystem); }

void ShowPopupContext::Show(
    const SceneReferenceRef& popupScene, PopupSystem::PopupArgs popupArgs, Engine::Handler<> shownCallback)
{
    if (_others == OtherPopups::Stay)
        return _popupSystem->Show(popupScene, std::move(popupArgs), std::move(shownCallback));
    // Captures the system and not this object, which therefore needn't outlive the hiding.
    _popupSystem->HideAll([system = _popupSystem, popupScene, popupArgs, shownCallback] {
        system->Show(popupScene, popupArgs, shownCallback);
    });
}

}
