/*
 * Tells the player why a purchase failed. Initialize takes the reason from the arguments, and
 * OnShowing looks up its text and localizes it into the label.
 */
#include "game/services/store/PurchaseFailedPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(PurchaseFailedPopup);

void PurchaseFailedPopup::Describe(Engine::TypeBuilder<PurchaseFailedPopup>& type)
{
    type.Base<Popup>()
        .Field("_reasonText", &PurchaseFailedPopup::_reasonText)
        .Field("_reasonTextMap", &PurchaseFailedPopup::_reasonTextMap);
}

void PurchaseFailedPopup::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
    Popup::InjectDependencies(container);
}

void PurchaseFailedPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // Missing arguments or those of another type leave _reason as it was.
    if (const auto args = std::dynamic_pointer_cast<Args>(popupArgs))
        _reason = args->Reason;
}

/// Not before, since the label takes its own text when it wakes.
void PurchaseFailedPopup::OnShowing()
{
    Popup::OnShowing();
    // Unknown, which a purchase past its deadline also gets, shows no reason at all.
    _reasonText->GetObject().SetActive(_reason != StoreFailureReason::Unknown);
    // The store may send a number beyond the enum; without an entry for it the label keeps its own
    // text.
    if (const auto* text = _reasonTextMap.Find(_reason))
        _reasonText->SetText(_localizationSystem->Localize(*text, this));
}

}
