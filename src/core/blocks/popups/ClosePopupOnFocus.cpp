/*
 * Hides the popup when the application regains focus, but only once the button beside it has been
 * clicked. The click merely sets a flag; the focus event does the closing.
 */
#include "core/blocks/popups/ClosePopupOnFocus.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Core {

REGISTER_TYPE(ClosePopupOnFocus);

void ClosePopupOnFocus::InjectDependencies(DependencyContainer& container) { _popup = container.Resolve<Popup>(); }

void ClosePopupOnFocus::OnWake()
{
    // Without a button the flag stays false, and regained focus leaves the popup open.
    if (const auto button = GetObject().Get<Engine::Button>())
        button->Clicked.Add(this, &ClosePopupOnFocus::OnClicked);
}

void ClosePopupOnFocus::OnApplicationFocused(bool isFocused)
{
    if (isFocused && _allowClosing)
        _popup->Hide();
}

}
