#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/OrderedEvent.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/Routine.h"
#include "match3/levels/completion/LevelCompletionState.h"
#include "match3/levels/completion/LevelReceivingOrders.h"

namespace Morvane::Core {
class GameControlsContext;
class GameControlsSystem;
class PopupSystem;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GenerationSystem;
class ILevelCompletionRule;
class IRewardSequence;

/// Brings the level to its end once the rule has decided: locks the board, waits until it has settled, lets the rewards
/// be shown or more moves be offered, and tells everybody in a fixed order.
class LevelCompletionSystem final : public Core::BaseBehaviour,
                                    public ILevelEnd,
                                    public Core::IInjectable,
                                    public Core::IInitable,
                                    public Core::IDisposable {
public:
    using Handler = Engine::Handler<>;
    /// Whoever locks the hold puts off the loss until he lets go.
    using FailingHandler = Engine::Handler<Core::Hold&>;

    static void Describe(Engine::TypeBuilder<LevelCompletionSystem>& type);

    /// The level will be won when everything on its way has arrived.
    void AddLevelSucceedingEventHandler(const Handler& handler, LevelSucceedingEventReceivingOrder order);

    /// The level is won; the board may still be moving, and the rewards come afterwards.
    void AddLevelSucceededEventHandler(const Handler& handler, LevelSucceededEventReceivingOrder order);
    /// The handlers still to come are skipped this time; the same for the other two.
    void CancelLevelSucceededEventInvocation() { _levelSucceeded.Cancel(); }

    /// The moves are used up and the board has settled.
    void AddLevelFailingEventHandler(const FailingHandler& handler, LevelFailingEventReceivingOrder order);
    void CancelLevelFailingEventInvocation() { _levelFailing.Cancel(); }

    /// The very end, after the rewards.
    void AddLevelEndedEventHandler(const EndedHandler& handler, LevelEndedEventReceivingOrder order) override;
    void CancelLevelEndedEventInvocation() { _levelEnded.Cancel(); }

    /// Ends the level at once.
    void FailLevel(LevelResult result);
    void CancelLevelEndingRoutine() { StopAllRoutines(); }
    bool IsFailed() const;

private:
    static constexpr float LongestSettling = 30; ///< seconds

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnDisabled() override;

    void OnStateChanged(LevelCompletionState state);
    void Succeed();
    void StartEnding();
    Engine::Routine EndLevel();
    Engine::Routine EndWonLevel();
    Engine::Routine EndLostLevel();
    Engine::Routine WaitUntilReady();
    bool IsReadyToEnd() const;
    void RaiseEnded(bool isSuccessful, LevelResult result);
    void LockControls();
    void UnlockControls() { _mode = {}; }

    Core::GameControlsModeRef _controlsMode; ///< held while an end is pending
    Engine::AssetRef<Core::DataVariableAssetEvent> _levelCompletedEventAsset;

    Engine::Ref<ILevelCompletionRule> _rule;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<IRewardSequence> _rewardSequence; ///< none where a win pays nothing

    Engine::Ref<Core::GameControlsContext> _controlsContext;
    Engine::Ref<Core::DataEvent<>> _levelCompletedEvent;
    Core::Token _mode;
    bool _hasEnded = false; ///< a level ends once, however many reasons it has

    Core::OrderedEvent<> _levelSucceeding;
    Core::OrderedEvent<> _levelSucceeded;
    Core::OrderedEvent<Core::Hold&> _levelFailing;
    Core::OrderedEvent<bool, LevelResult> _levelEnded;
};

}
