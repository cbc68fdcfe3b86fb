#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/items/CountedItem.h"
#include "core/util/KeyValueList.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/completion/reward/BonusReward.h"
#include "match3/levels/completion/reward/RewardLedger.h"
#include "match3/rules/generation/IRewardSequence.h"

#include <vector>

namespace Morvane::Core {
class AudioSystemPlayer;
class CountedItemInstanceContainer;
class GameControlsContext;
class GameControlsSystem;
class ICustomRandom;
class Instantiator;
class MovementSequence;
class PopupSystem;
class TransformLookupSystem;
}

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

class BonusConversion;
class ChipComponent;
class GenerationSystem;
class GridSystem;
class ICurrentLevelInfoProvider;
class IGoalsSystem;
class LevelDifficulty;
class LimitationsPanel;
class LimitationsSystem;
class Match3Sounds;

/// Pays for a won level, and then shows it: what is left of the moves turns into bonus chips, these go off, and each
/// sends its coins to the counter.
class LevelRewardSequence final : public Core::BaseBehaviour,
                                  public IRewardSequence,
                                  public Core::IInjectable,
                                  public Core::IInitable,
                                  public Core::IDisposable,
                                  public Core::IResourcePreloader {
public:
    struct Reward {
        Engine::AssetRef<Core::CountedItem> Item;
        int Amount = 0;
        /// The player owns it already: this adds to the count that the screen shows.
        Engine::Handler<int> Give;
    };
    /// What the last popup shows. It answers by one of the two handlers.
    struct Completion {
        Core::SceneReferenceRef Popup;
        Reward Main;
        Reward Bonus;
        Engine::Handler<> SequenceEnded;
        /// In place of `SequenceEnded`, when the shown counts are left as they are.
        Engine::Handler<> SequenceSkipped;
    };

    static void Describe(Engine::TypeBuilder<LevelRewardSequence>& type);

    void OnLevelSucceeded() override;
    Engine::Routine Perform() override;
    /// From the first popup to the end of the last one.
    bool IsSequencePlaying() const override { return bool(_modeToken); }

    /// What has been counted on the screen so far of the bonus for moves and bonus chips.
    int GetBonusRewardAmount() const { return _bonus.GetCounted(); }
    Engine::Event<int /*value*/, int /*previous*/> BonusRewardAmountChanged;
    /// With the level's own bonus and that of its goals.
    int GetFinalBonusCount() const;
    /// More of the bonus item, for a video; the shown count stays.
    void ReceiveVideoRewards(int bonusRewardAmount) { Receive(GetBonusRewardItem(), bonusRewardAmount); }

    Engine::Event<> Performed;
    /// Without anybody who shows the end, the level simply ends.
    Engine::Event<const Completion&> OnCompleteUI;

private:
    using Item = Engine::AssetRef<Core::CountedItem>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    Core::AsyncProcess Preload() override;

    // Payment
    void CollectBonusRewards();
    int DrawBonusAmount() const;
    /// The level's own bonus, and what the goals have gained so far.
    int GetFixedBonus() const;
    /// As much as the player has room for; gives how much that was.
    int Receive(const Item& item, int amount);
    const LevelDifficulty* GetDifficulty() const;

    // Show
    Engine::Routine Celebrate();
    void EnterBonusMode();
    void CountTheRest();
    Engine::Routine ShowCompletion();
    void EndSequence();
    void SkipSequence();

    // Bonus chips and their coins
    void WatchBonusChips();
    void OnChipGenerated(ChipComponent& chip);
    void OnBonusChipImpacting(ChipComponent& chip);
    int TakeAmount(const ChipComponent& chip);
    void SendCoins(const ChipComponent& chip, int amount);
    void OnCoinArrived() { CountBonus(1); }
    void CountBonus(int amount);

    // Shown counts
    Item GetMainRewardItem() const;
    Item GetBonusRewardItem() const;
    void AddToShownCount(const Item& item, int amount);
    void GiveMainReward(int amount);
    void GiveBonusReward(int amount);

    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;
    Engine::AssetRef<ChipTag> _bonusTag;
    float _activationDelay = 0.3f;
    float _completionDelay = 0.5f;
    Engine::Ref<Core::MovementSequence> _bonusCoinProjectilePrefab;
    Core::KeyValueList<int, int> _weightedBonusReward; ///< how often a bonus chip brings each amount
    Core::SceneReferenceRef _initialPopup;
    float _initialPopupShowingDuration = 1;
    Core::SceneReferenceRef _finalPopup;
    Core::GameControlsModeRef _mode;
    Core::GameControlsModeRef _bonusRewardShowGameMode;
    Engine::Ref<Core::AudioSystemPlayer> _audio;
    Engine::Ref<Engine::AudioSource> _match3EpilogueWinAudioSource; ///< the music from then on
    Engine::AssetRef<Core::TransformLookupId> _bonusRewardMoveFinishPointId;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<LimitationsPanel> _limitationsPanel;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<LimitationsSystem> _limitationsSystem;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::Ref<BonusConversion> _conversion;
    Engine::Ref<Match3Sounds> _sounds;

    std::vector<BonusReward> _bonusRewards;
    RewardLedger _main { [this](int amount) { return Receive(GetMainRewardItem(), amount); } };
    RewardLedger _bonus { [this](int amount) { return Receive(GetBonusRewardItem(), amount); } };
    Engine::Ref<Core::GameControlsContext> _controlsContext;
    Core::Token _modeToken;
    Core::Token _bonusModeToken;
};

}
