/*
 * Shows a product pack in a popup, updates the counts when the pack is given, and can open another
 * popup after it has closed. Without arguments of its own kind, or without a pack, it sets up
 * nothing beyond the base popup.
 */
#include "core/presentation/popups/NotEnoughBoosterPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(NotEnoughBoosterPopup);

void NotEnoughBoosterPopup::InjectDependencies(DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_productPackInstanceContainer);
}

void NotEnoughBoosterPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // Gives null for arguments of another kind as well as for none.
    _args = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!_args || !_args->ProductPack)
        return;
    if (const auto hub = GetObject().Get<PresenterHub>())
        hub->Initialize(*_args->ProductPack);
    _productPackInstanceContainer->GetInstance(_args->ProductPack)->Given.Add(this, &NotEnoughBoosterPopup::OnGiven);
}

void NotEnoughBoosterPopup::OnHidden()
{
    // Must be read before the base call: if that disposes of this popup, an ordinary hiding would
    // look like a closing scene, and the next popup would not open.
    const bool isSceneClosing = IsDisposing();
    Popup::OnHidden(); // its own scene goes here
    if (_args && _args->ShowPopupOnClosed && !isSceneClosing)
        _popupSystem->Show(_args->ShowPopupOnClosed, _args->ArgsOnClosed);
}

}
