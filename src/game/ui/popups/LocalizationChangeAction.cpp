/*
 * Shows one language as an item of the selection popup and passes a click on to that popup. The
 * popup instantiates the item and then hands it its language through Initialize. The popup's
 * answer to a click decides whether the busy animation starts, and the change of the localization
 * later refreshes the active mark in each item on its own.
 */
#include "game/ui/popups/LocalizationChangeAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "game/ui/popups/LocalizationSelectionPopup.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(LocalizationChangeAction);

void LocalizationChangeAction::Describe(Engine::TypeBuilder<LocalizationChangeAction>& type)
{
    type.Field("_name", &LocalizationChangeAction::_name)
        .Field("_activeLanguage", &LocalizationChangeAction::_activeLanguage)
        .Field("_notActiveLanguage", &LocalizationChangeAction::_notActiveLanguage)
        .Field("_busyAnimation", &LocalizationChangeAction::_busyAnimation);
}

void LocalizationChangeAction::InjectDependencies(Core::DependencyContainer& container)
{
    LocalizatorBase::InjectDependencies(container);
    _popup = container.Resolve<Core::Popup>()->As<LocalizationSelectionPopup>();
}

void LocalizationChangeAction::Initialize(const Core::LocalizationSystem::LocalizationInfo& language)
{
    // Only the address is kept, so the entry must outlive the item and must not move.
    _language = &language;
    _name->SetText(language.NonLocalizedName);
    ShowWhetherActive();
}

void LocalizationChangeAction::OnWake()
{
    LocalizatorBase::OnWake();
    GetObject().Get<Engine::Button>()->Clicked.Add(this, &LocalizationChangeAction::Choose);
}

void LocalizationChangeAction::Choose()
{
    _isBusy = _popup->ChangeLanguage(*_language);
    if (_isBusy)
        _busyAnimation->Play(Core::SimpleAnimationType::Show);
}

void LocalizationChangeAction::OnLocalizationChanged()
{
    // Reads the flag and clears it in one step, so that items which aren't marked busy play no
    // hide animation when the language changes.
    if (std::exchange(_isBusy, false))
        _busyAnimation->Play(Core::SimpleAnimationType::Hide);
    ShowWhetherActive();
}

void LocalizationChangeAction::ShowWhetherActive()
{
    // Compares addresses, not contents: a copy of the same language would never count as active.
    const bool isActive = _language == GetLocalizationSystem().GetCurrentLocalizationInfo();
    _activeLanguage->SetActive(isActive);
    _notActiveLanguage->SetActive(!isActive);
}

}
