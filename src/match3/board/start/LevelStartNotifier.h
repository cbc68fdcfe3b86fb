#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Ref.h"

namespace Morvane::Match3 {

class IGridAnimator;
class MovesSystem;

/// Tells when the board is shown, and when the player has made the first move.
class LevelStartNotifier final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    bool IsReadyToBeStarted() const { return _isReadyToBeStarted; }
    bool IsLevelStarted() const { return _isLevelStarted; }

    /// Whenever the board has appeared.
    Engine::Event<> LevelReadyToBeStarted;
    /// Once, with the first move or booster strike.
    Engine::Event<> LevelStarted;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnGridShown();
    void OnMoveSucceed();
    void StopWaitingForMove();

    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<IGridAnimator> _gridAnimator;
    bool _isReadyToBeStarted = false;
    bool _isLevelStarted = false;
};

}
