/*
 * Registers the component with the injected popup while it is enabled, and takes it off again when
 * it is disabled.
 */
#include "core/presentation/popups/PopupDestabilizer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {

void PopupDestabilizer::InjectDependencies(DependencyContainer& container) { _popup = container.Resolve<Popup>(); }

void PopupDestabilizer::OnEnabled() { _popup->AddDestabilizer(*this); }

void PopupDestabilizer::OnDisabled()
{
    // The popup may be empty by now.
    if (_popup)
        _popup->RemoveDestabilizer(*this);
}

}
