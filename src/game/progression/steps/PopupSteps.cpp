/*
 * Opens popups from a state machine and waits for them to come or go. All steps share the popup
 * system that the base class resolves. Waiting is done in two ways: by a routine that the popup
 * system returns, or by a condition that is asked again until it holds. The step for the pet's
 * name may also skip its popup, depending on a quest and on the stored name.
 */
#include "game/progression/steps/PopupSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/quests/QuestManager.h"
#include "game/ui/popups/InputStringPetPopup.h"

namespace Morvane::Game {

REGISTER_TYPE(ShowPopupStateAction);
REGISTER_TYPE(ActivityActionShowPopup);
REGISTER_TYPE(ShowEnterPetNamePopupStateAction);
REGISTER_TYPE(WaitForPopupShown);
REGISTER_TYPE(WaitForPopupHide);
REGISTER_TYPE(WaitForNoPopupStateAction);

void BasePopupStateAction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_popupSystem); }

void ShowPopupStateAction::Describe(Engine::TypeBuilder<ShowPopupStateAction>& type)
{
    type.Field("sceneReferenceAsset", &ShowPopupStateAction::_sceneReferenceAsset);
}

void ActivityActionShowPopup::Describe(Engine::TypeBuilder<ActivityActionShowPopup>& type)
{
    type.Field("popup", &ActivityActionShowPopup::_popup);
}

void ShowEnterPetNamePopupStateAction::Describe(Engine::TypeBuilder<ShowEnterPetNamePopupStateAction>& type)
{
    type.Field("sceneReferenceAsset", &ShowEnterPetNamePopupStateAction::_sceneReferenceAsset)
        .Field("selectedPetId", &ShowEnterPetNamePopupStateAction::_selectedPetId)
        .Field("onlyMissingAfter", &ShowEnterPetNamePopupStateAction::_onlyMissingAfter);
}

void ShowEnterPetNamePopupStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    // This override hides the base version, which has to be called by hand; otherwise
    // GetPopupSystem would have no system to give.
    BasePopupStateAction::InjectDependencies(container);
    container.Resolve(_petsSettings, _questManager);
}

bool ShowEnterPetNamePopupStateAction::IsNameMissing() const
{
    const auto quest = _questManager->GetQuest(_onlyMissingAfter);
    // The comparison relies on the order of the quest states: Completed and everything declared
    // after it count. A quest that is not found gives false before its state is read, and the name
    // is looked up only once the quest is far enough.
    return quest && quest->GetState() >= Quest::QuestState::Completed &&
        _petsSettings->GetSettings(_selectedPetId).Name.empty();
}

void ShowEnterPetNamePopupStateAction::OnEnter()
{
    // Without a quest in the field there is no condition and the popup is shown even if the pet
    // has a name. With one, the popup is left out unless the quest is completed and the name is
    // still empty.
    if (_onlyMissingAfter && !IsNameMissing())
        return Finish();
    const auto args = std::make_shared<InputStringPetPopup::InputStringPetPopupArgs>();
    // The popup learns through its arguments which pet is meant, the same id that the check for a
    // missing name uses.
    args->SelectedPetId = _selectedPetId;
    FinishAfter(GetPopupSystem().ShowPopupWaitUntilHidden(_sceneReferenceAsset, args));
}

void WaitForPopupShown::Describe(Engine::TypeBuilder<WaitForPopupShown>& type)
{
    type.Field("asset", &WaitForPopupShown::_asset);
}

Engine::Routine WaitForPopupShown::Wait()
{
    co_await Engine::Until([this] {
        const auto popup = GetPopupSystem().GetPopup(_asset);
        // The popup may not exist yet when the wait begins, so a null counts as not shown and the
        // wait goes on. It is looked up anew each time, which lets one created later be found.
        return popup && popup->IsShown();
    });
}

void WaitForPopupHide::Describe(Engine::TypeBuilder<WaitForPopupHide>& type)
{
    type.Field("asset", &WaitForPopupHide::_asset);
}

void WaitForPopupHide::OnEnter()
{
    // The step does not only wait: it asks for the popup to be hidden and lasts until that is
    // done. A popup that is not there has nothing to hide, so the machine goes on at once.
    if (GetPopupSystem().GetPopup(_asset))
        FinishAfter(GetPopupSystem().HideAndWaitUntilHidden(_asset));
    else
        Finish();
}

Engine::Routine WaitForNoPopupStateAction::Wait()
{
    // No single popup is named here; one that opens while another closes keeps the wait going,
    // until a check finds none showing.
    co_await Engine::Until([this] { return !GetPopupSystem().HasShowingPopup(); });
}

}
