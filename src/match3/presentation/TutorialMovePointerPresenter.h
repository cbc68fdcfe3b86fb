#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/animation/Tween.h"
#include "match3/board/actions/IMovePointer.h"
#include "match3/levels/LevelReference.h"

#include <string>

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

class CellComponent;
class LevelCompleteChecker;

/// The hand that acts out a move, again and again. Besides the tutorial it accompanies the board's own hints, until the
/// player knows the game.
class TutorialMovePointerPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public IMovePointer {
public:
    enum class AnimationType { Swap = 0, Activation = 1, SingleTap = 2 };
    /// Which way the hand goes between the cells of a move.
    enum class Travel { ToTarget, ToSource };

    static void Describe(Engine::TypeBuilder<TutorialMovePointerPresenter>& type);

    void PlayAnimation(const PlayerAction& playerAction, AnimationType animationType, Travel travel);
    void StopAnimation() override;

private:
    /// Where the hand acts; the second is none for a tap.
    struct Cells {
        Engine::Ref<CellComponent> From;
        Engine::Ref<CellComponent> To;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    bool PointAt(const PlayerAction& action, const PlayerHint& hint) override;
    void OnDisabled() override { StopAnimation(); }

    static Cells FindCells(const PlayerAction& playerAction, Travel travel);
    Engine::Routine Point(Cells cells, AnimationType animationType);
    Engine::Routine Act(Cells cells, AnimationType animationType);
    Engine::Routine PlayClip(std::string name) const;

    Engine::Ref<Engine::ClipPlayer> _skeleton; ///< the hand
    std::string _appearAnimationName;
    std::string _disappearAnimationName;
    std::string _idleAnimationName;
    std::string _activationAnimationName;
    std::string _singleTapAnimationName;
    float _moveAnimationDuration = 1;
    float _appearAnimationDelay = 0;
    LevelReference _simplifiedHintStartLevel; ///< who has won it needs no hand for the board's hints

    Engine::Ref<LevelCompleteChecker> _levelCompleteChecker;
    Engine::RoutineHandle _pointing;
    Engine::Tween _moveTween;
};

}
