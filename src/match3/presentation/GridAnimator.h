#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/start/IGridAnimator.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class ISimpleAnimationPlayer;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GridSystem;
class IGridAnimatee;

/// Lets the whole board appear and go, together with every view that takes part. The board is unsettled while it is
/// hidden or on its way.
class GridAnimator final : public Core::BaseBehaviour,
                           public IGridAnimator,
                           public IFieldDestabilizer,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GridAnimator>& type);

    /// Takes part for the whole board. Who comes while an animation runs plays along, but nobody waits for him.
    void Register(IGridAnimatee& animatee);
    /// Takes part where the grid has a cell. Throws for a place outside the board.
    void Register(Engine::Vector2Int gridPosition, IGridAnimatee& animatee);
    /// Gives whether it took part.
    bool Unregister(IGridAnimatee& animatee);
    bool Unregister(Engine::Vector2Int gridPosition, IGridAnimatee& animatee);

    Engine::Routine InitGrid() override;
    /// In place of one that is still running.
    void PlayAnimation(Core::SimpleAnimationType type);
    void PlayShow() override { PlayAnimation(Core::SimpleAnimationType::Show); }
    bool IsAnimating() const override;
    bool IsHidden() const override { return _isGridHidden; }
    /// The one started last.
    Core::SimpleAnimationType GetCurrentAnimation() const { return _currentAnimation; }

    Engine::Event<Core::SimpleAnimationType> AnimationStarting;
    Engine::Event<Core::SimpleAnimationType> AnimationFinished;

    bool IsStable() const override { return !_isPlaying && !_isGridHidden; }

private:
    using Animatees = std::vector<Engine::Ref<IGridAnimatee>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;

    /// At the end of the frame in which the views have started.
    Engine::Routine SetUpAnimatees();
    Engine::Routine Animate(Core::SimpleAnimationType type);
    void StopAnimation();

    void Add(Animatees& animatees, IGridAnimatee& animatee);
    static bool Remove(Animatees& animatees, IGridAnimatee& animatee);
    template <class Visitor>
    void VisitAll(const Visitor& visitor) const;
    /// Tells the board when that has changed whether it may settle.
    void SetFlag(bool& flag, bool value);

    std::string _initTriggerName; ///< of the level object's animator, for the state in which the board is hidden
    std::string _hiddenStateName;
    Core::GameControlsModeRef _controlsMode; ///< while an animation runs

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Engine::SceneObject> _level;

    Animatees _animatees;
    std::vector<Animatees> _positionFixedAnimatees; ///< by the grid's index
    Engine::RoutineHandle _animation;
    Engine::Ref<Core::ISimpleAnimationPlayer> _levelPlayer; ///< of the board as one piece, if it has one
    Core::SimpleAnimationType _currentAnimation = Core::SimpleAnimationType::Show;
    bool _isPlaying = false;
    bool _isGridHidden = false;
};

}
