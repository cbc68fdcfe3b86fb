#pragma once

#include "game/ui/quests/BaseQuestRewardsPopup.h"

namespace Morvane::Core {
class AudioSystemPlayer;
}

namespace Morvane::Game {

/// What the player gets for a video from the list of quests. A button says that he is to take it.
class QuestAdvertisementRewardsPopup final : public BaseQuestRewardsPopup {
public:
    static void Describe(Engine::TypeBuilder<QuestAdvertisementRewardsPopup>& type);

private:
    void OnShown() override;
    void OnConsuming() override;

    Engine::Ref<Engine::Button> _claimButton; ///< beside its animation
    Engine::Ref<Core::AudioSystemPlayer> _audioClaimSystemPlayer;
};

}
