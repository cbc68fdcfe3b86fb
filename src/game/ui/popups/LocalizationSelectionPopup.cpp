/*
 * Builds one item per supported language and carries out the change that an item asks for. From an
 * accepted request until the localization system reports the change, the close buttons are off and
 * further requests are refused. The items hold references into the system's list, and these come
 * back through ChangeLanguage.
 */
#include "game/ui/popups/LocalizationSelectionPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/ClosePopupWithButtonPressed.h"
#include "engine/TypeBuilder.h"
#include "game/ui/popups/LocalizationChangeAction.h"

namespace Morvane::Game {

REGISTER_TYPE(LocalizationSelectionPopup);

void LocalizationSelectionPopup::Describe(Engine::TypeBuilder<LocalizationSelectionPopup>& type)
{
    type.Base<Popup>()
        .Field("_itemPrefab", &LocalizationSelectionPopup::_itemPrefab)
        .Field("_itemsParent", &LocalizationSelectionPopup::_itemsParent)
        .Field("_closeButtons", &LocalizationSelectionPopup::_closeButtons);
}

void LocalizationSelectionPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_localizationSystem);
}

void LocalizationSelectionPopup::Init()
{
    Popup::Init();
    for (const auto& language : _localizationSystem->GetSupportedLanguages()) {
        const auto item = _instantiator->Instantiate(_itemPrefab, _itemsParent.Get(), Engine::Placement::KeepLocal);
        item->GetObject().SetName(language.Code);
        item->Initialize(language);
    }
    _localizationSystem->LocalizationChanged.Add(this, &LocalizationSelectionPopup::OnLocalizationChanged);
}

bool LocalizationSelectionPopup::ChangeLanguage(const Core::LocalizationSystem::LocalizationInfo& language)
{
    // The current language is recognised by its address, so the caller must pass the entry from
    // the system's list and not a copy.
    if (_isChanging || &language == _localizationSystem->GetCurrentLocalizationInfo())
        return false;
    // Set before the change is started: if the system reported the change within the call below,
    // the reset would otherwise come first and the buttons would stay disabled.
    SetChanging(true);
    _localizationSystem->ChangeLocalization(language.Language);
    return true;
}

void LocalizationSelectionPopup::SetChanging(bool isChanging)
{
    _isChanging = isChanging;
    for (const auto& button : _closeButtons)
        button->SetEnabled(!isChanging);
}

}
