/*
 * Declares the reports of a level's end, of the hammer and of the popup for more moves. They share
 * the helpers of their base for level name, attempt, session and goals, and differ in when they
 * act. Two subscribe in Init, and the popup's report relies on being enabled and disabled with it.
 * What has to outlast the moment is held in fields between these calls.
 */
#pragma once

#include "core/state/items/InstanceContainers.h"
#include "game/services/analytics/BaseTrackingEvent.h"
#include "game/services/analytics/PreviousAmount.h"
#include "match3/levels/ILevelEnd.h"

namespace Morvane::Match3 {
class HammerSystem;
class LevelFailureHandler;
class LevelFailureSystem;
class LevelStartNotifier;
class LimitationsSystem;
}

namespace Morvane::Game {

class OutOfMovesPopup;

/// The player has won or lost the level, or has left it.
class LevelEndedTrackingEvent final : public BaseLevelTrackingEvent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void OnDisabled() override;

    // Both outcomes lead to Report, as does leaving the level, so all three send the same pair of
    // events.
    void OnLevelSucceeded() { Report(Match3::LevelResult::Win); }
    void OnLevelFailed() { Report(Match3::LevelResult::Lose); }
    void Report(Match3::LevelResult result);
    int GetMovesLeft() const;

    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    Engine::Ref<Match3::LevelFailureHandler> _levelFailureHandler;
    Engine::Ref<Match3::LevelStartNotifier> _levelStartNotifier;
    Engine::Ref<Match3::LimitationsSystem> _limitations;
    std::string _levelName;
    // Set by Report and cleared on enabling. While it is false, disabling counts as leaving the
    // level.
    bool _hasEnded = false;
};

/// The player strikes with the hammer.
class IngameBoosterUsedTrackingEvent final : public BaseLevelTrackingEvent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnStrikingBegin();

    Engine::Ref<Match3::HammerSystem> _hammerSystem;
    Engine::Ref<Match3::LimitationsSystem> _limitations;
};

/// The player buys more moves, or gives up. Stands on the popup that asks him.
class OutOfMovesResultTrackingEvent final : public BaseLevelTrackingEvent {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<OutOfMovesPopup> _popup;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    Engine::AssetRef<Core::CountedItem> _coins;
    Engine::AssetRef<Core::CountedItem> _lives;
    Engine::Ref<Match3::LevelFailureHandler> _levelFailureHandler;
    // Watches the coins while the popup is enabled. Its amount stays readable after the watching
    // ends, which OnDisabled needs.
    PreviousAmount _previousCoins;
    // Whether the offer was affordable on opening, not on closing.
    bool _couldPay = false;
    int _questionNumber = 0; ///< in this attempt at the level
};

}
