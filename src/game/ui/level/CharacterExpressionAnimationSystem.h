#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "engine/Routine.h"
#include "game/pet/PetPrefabsFactory.h"
#include "match3/levels/completion/LevelCompletionState.h"
#include "match3/levels/requirements/Requirement.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Match3 {
class ComplimentSystem;
class GridAnimator;
class ILevelCompletionRule;
class LimitationsSystem;
class MovesRequirementInstance;
}

namespace Morvane::Game {

class ProgressionManager;

/// The chapter's pet beside the board: it is glad about compliments, afraid when few moves are left, and takes part in
/// the level's end. Each expression is a trigger of its animator, and the state of the same name.
class CharacterExpressionAnimationSystem final : public Core::BaseBehaviour,
                                                 public Core::IInjectable,
                                                 public Core::IDisposable,
                                                 public Core::ISceneLoadable {
public:
    static void Describe(Engine::TypeBuilder<CharacterExpressionAnimationSystem>& type);

    void OnTap();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Core::AsyncProcess Load() override;
    void Dispose() override;
    void OnEnabled() override;

    void SpawnPet(const Engine::Template& pet);
    void OnSplashPlayed();
    void OnMovesCountChanged(Match3::Requirement::ModificationType type);
    void OnCompletionStateChanged(Match3::LevelCompletionState state);
    void PlayOn();
    /// When a won board has gone, the pet cheers in the popup that has taken its place.
    void OnBoardAnimated(Core::SimpleAnimationType type);

    /// Whatever it was about to show.
    void ShowAtOnce(const std::string& trigger);
    /// What can't be shown now is left out, unless the pet sleeps: then it is shown when it wakes.
    void SetAnimationState(const std::string& trigger);
    Engine::Routine Apply(std::string trigger);
    bool AreMovesFew() const;
    bool IsWon() const;

    Engine::AssetRef<PetPrefabsFactory> _petPrefabsFactory;
    std::string _idleAnimationTrigger = "Idle";
    std::string _winAnimationTrigger = "Win";
    std::string _happyAnimationTrigger = "Happy";
    std::string _scaredAnimationTrigger = "Scared";
    std::string _failAnimationTrigger = "Fail";
    std::string _pettedIdleAnimationTrigger = "PettedIdle";
    std::string _pettedScaredAnimationTrigger = "PettedScared";
    Engine::Ref<Engine::Transform> _characterContainer;
    int _minMovesForScared = 5;

    Engine::Ref<Match3::ComplimentSystem> _complimentSystem;
    Engine::Ref<Match3::LimitationsSystem> _limitationsSystem;
    Engine::Ref<Match3::ILevelCompletionRule> _levelCompletionRule;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Match3::GridAnimator> _gridAnimator;
    Engine::Ref<Core::Instantiator> _instantiator;
    std::shared_ptr<Match3::MovesRequirementInstance> _movesRequirement; ///< none in a level without one
    Engine::Ref<Engine::SceneObject> _currentPet;
    Engine::Ref<Engine::Animator> _animator;
    Engine::RoutineHandle _applying;
    std::string _triggerToApply;
    std::string _scheduledState;
    Match3::LevelCompletionState _currentCompletionState = Match3::LevelCompletionState::NotCompleted;
};

}
