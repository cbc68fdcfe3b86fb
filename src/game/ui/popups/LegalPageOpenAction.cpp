/*
 * Leads a click either to a web address or to an information popup, depending on whether the game
 * constants have a site. The page setting chooses the address only; the popup takes its words from
 * the two keys, so these must be set to match the page.
 */
#include "game/ui/popups/LegalPageOpenAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/Browser.h"
#include "game/ui/popups/InformationPopup.h"

namespace Morvane::Game {

REGISTER_TYPE(LegalPageOpenAction);

void LegalPageOpenAction::Describe(Engine::TypeBuilder<LegalPageOpenAction>& type)
{
    type.Field("_page", &LegalPageOpenAction::_page)
        .Field("_popup", &LegalPageOpenAction::_popup)
        .Field("_titleKey", &LegalPageOpenAction::_titleKey)
        .Field("_textKey", &LegalPageOpenAction::_textKey)
        .Operation("Open", &LegalPageOpenAction::Open);
}

void LegalPageOpenAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameConstants, _popupSystem);
}

void LegalPageOpenAction::Open()
{
    if (_gameConstants->HasSite()) {
        Engine::Browser::Open(GetAddress());
        return;
    }
    const auto args = std::make_shared<InformationPopup::Args>();
    args->TitleKey = _titleKey;
    args->MessageKey = _textKey;
    _popupSystem->Show(_popup, args);
}

std::string LegalPageOpenAction::GetAddress() const
{
    switch (_page) {
    case Page::TermsOfUsage:
        return _gameConstants->GetTermsOfUsageURL();
    case Page::Eula:
        return _gameConstants->GetEulaURL();
    // PrivacyPolicy ends up here, and so does a stored number that the enum doesn't have, such as
    // 3, so there is an address for each value.
    default:
        return _gameConstants->GetPrivacyPolicyURL();
    }
}

}
