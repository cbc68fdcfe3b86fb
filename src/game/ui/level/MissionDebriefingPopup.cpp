/*
 * Ends a lost level: stops its ending routine, picks the text that suits its goals and leads to a
 * replay or home. Replay first checks the price of failing; if it cannot be paid, a fallback offer
 * is shown and ReplayIfPaid tries again afterwards. An interstitial is requested before the level
 * is loaded. Replay and GoHome share _isLeaving, so the first exit to set it shuts out the other.
 */
#include "game/ui/level/MissionDebriefingPopup.h"

#include "core/app/di/Instantiator.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/state/items/PriceInstance.h"
#include "engine/TypeBuilder.h"
#include "game/services/adverts/AdsManager.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"
#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(MissionDebriefingPopup);

void MissionDebriefingPopup::Describe(Engine::TypeBuilder<MissionDebriefingPopup>& type)
{
    type.Base<Popup>()
        .Field("_interstitialPlacementName", &MissionDebriefingPopup::_interstitialPlacementName)
        .Field("_missingText", &MissionDebriefingPopup::_missingText)
        .Field("_collectedText", &MissionDebriefingPopup::_collectedText)
        .Operation("Replay", &MissionDebriefingPopup::Replay)
        .Operation("GoHome", &MissionDebriefingPopup::GoHome);
}

void MissionDebriefingPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_levelCompletionSystem, _levelFailureSystem, _loadingSequenceM3, _loadingSequenceMeta,
        _equippedChipBoosters, _gridAnimator, _goalsSystem, _adsManager);
}

void MissionDebriefingPopup::OnWake()
{
    _levelCompletionSystem->CancelLevelEndingRoutine();
    _levelCompletionSystem->SetEnabled(false);
    _equippedChipBoosters->UnequipAll();
    _gridAnimator->PlayAnimation(Core::SimpleAnimationType::Hide);
    // One goal that implements the interface is enough for the collected text; with no goals at
    // all any_of is false and the missing text shows.
    const bool isCollecting = std::ranges::any_of(_goalsSystem->GetGoals(),
        [](const auto& goal) { return dynamic_cast<Match3::IBonusRewardAmountProvider*>(goal.get()) != nullptr; });
    _missingText->SetActive(!isCollecting);
    _collectedText->SetActive(isCollecting);
}

void MissionDebriefingPopup::Replay()
{
    if (_isLeaving)
        return;
    if (const auto payment = GetPayment(); payment && !payment->CanBePayed())
        return payment->ShowFallbackOffer({ this, &MissionDebriefingPopup::ReplayIfPaid });
    // Set only once the price is no obstacle: any earlier, it would make the second Replay from
    // ReplayIfPaid return at once and block GoHome after the offer.
    _isLeaving = true;
    _adsManager->ShowInterstitial(_interstitialPlacementName, { this, &MissionDebriefingPopup::LoadLevel });
}

void MissionDebriefingPopup::ReplayIfPaid()
{
    // The handler gets no result from the offer, so the price is checked again; if it still cannot
    // be paid, the popup stays as it is.
    if (GetPayment()->CanBePayed())
        Replay();
}

std::shared_ptr<Core::PriceInstance> MissionDebriefingPopup::GetPayment() const
{
    // No price gives null, which Replay takes as leave to go on.
    const auto& price = _levelFailureSystem->GetFailurePrice();
    return price ? price->CreateInstance(*_instantiator) : nullptr;
}

void MissionDebriefingPopup::LoadLevel() { _loadingSequenceM3->LoadCurrentMatch3Level(); }

void MissionDebriefingPopup::GoHome()
{
    // Only the call that finds the flag unset loads the location; repeated taps do nothing.
    if (!std::exchange(_isLeaving, true))
        _loadingSequenceMeta->LoadLocation();
}

}
