/*
 * Fills a popup's title and message from its arguments and takes away the means to close it when
 * asked. Initialize does it all, and needs the localisation system that InjectDependencies
 * resolves.
 */
#include "game/ui/popups/InformationPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/popups/ClosePopupWithButtonPressed.h"
#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(InformationPopup);

void InformationPopup::Describe(Engine::TypeBuilder<InformationPopup>& type)
{
    type.Base<Popup>()
        .Field("_title", &InformationPopup::_title)
        .Field("_message", &InformationPopup::_message)
        .Field("_hideInConstrainedMode", &InformationPopup::_hideInConstrainedMode)
        .Field("_disableInConstrainedMode", &InformationPopup::_disableInConstrainedMode);
}

void InformationPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_localizationSystem);
}

void InformationPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // No arguments are allowed and leave the texts as the scene has them; arguments of another
    // type are an error.
    if (!popupArgs)
        return;
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    if (!args)
        throw Engine::InvalidCastError("Specified cast is not valid.");

    // Title and message choose separately: a finished title can stand beside a message looked up
    // by its key.
    const auto choose = [this](const std::string& text, const std::string& key) {
        return text.empty() ? _localizationSystem->Localize(key, this) : text;
    };
    _title->SetText(choose(args->LocalizedTitle, args->TitleKey));
    _message->SetText(choose(args->LocalizedMessage, args->MessageKey));
    // Both lists are set in either mode, so an unconstrained opening also switches back on what a
    // constrained one took away.
    for (const auto& object : _hideInConstrainedMode)
        object->SetActive(!args->IsConstrained);
    for (const auto& close : _disableInConstrainedMode)
        close->SetEnabled(!args->IsConstrained);
}

}
