/*
 * Adds a claim button with its animation and a sound to the common rewards popup. The base class
 * runs both stages and calls OnConsuming as the second begins.
 */
#include "game/ui/quests/QuestAdvertisementRewardsPopup.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestAdvertisementRewardsPopup);

void QuestAdvertisementRewardsPopup::Describe(Engine::TypeBuilder<QuestAdvertisementRewardsPopup>& type)
{
    type.Base<BaseQuestRewardsPopup>()
        .Field("_claimButton", &QuestAdvertisementRewardsPopup::_claimButton)
        .Field("_audioClaimSystemPlayer", &QuestAdvertisementRewardsPopup::_audioClaimSystemPlayer);
}

void QuestAdvertisementRewardsPopup::OnShown()
{
    BaseQuestRewardsPopup::OnShown();
    // Goes through the same handler as the continue button, so a press during the flight only
    // lands the rewards.
    _claimButton->Clicked.Add(this, &BaseQuestRewardsPopup::OnContinueButtonPressed);
    _claimButton->GetObject().Get<Core::SimpleAnimation>()->Play(Core::SimpleAnimationType::Show);
}

void QuestAdvertisementRewardsPopup::OnConsuming()
{
    // The claim button is done at this point; the continue button can still cut the consumption
    // short.
    _claimButton->SetInteractable(false);
    _claimButton->GetObject().Get<Core::SimpleAnimation>()->Play(Core::SimpleAnimationType::Hide);
    _audioClaimSystemPlayer->Play();
}

}
