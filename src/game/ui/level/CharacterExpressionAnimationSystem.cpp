/*
 * Turns moves, compliments and the level's completion state into triggers for the pet's animator.
 * Load fetches the current chapter's pet, and SpawnPet places it and then subscribes to the
 * events. Taps, compliments and dwindling moves go through SetAnimationState, which drops a wish
 * that comes while another is being applied. Win, loss and playing on go through ShowAtOnce, which
 * cuts that other one off first. While the object is inactive, the latest wish is kept in
 * _scheduledState until OnEnabled takes it up.
 */
#include "game/ui/level/CharacterExpressionAnimationSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/levels/requirements/MovesRequirementInstance.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/rules/feedback/ComplimentSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(CharacterExpressionAnimationSystem);

using Match3::LevelCompletionState;

void CharacterExpressionAnimationSystem::Describe(Engine::TypeBuilder<CharacterExpressionAnimationSystem>& type)
{
    type.Field("_petPrefabsFactory", &CharacterExpressionAnimationSystem::_petPrefabsFactory)
        .Field("_idleAnimationTrigger", &CharacterExpressionAnimationSystem::_idleAnimationTrigger)
        .Field("_winAnimationTrigger", &CharacterExpressionAnimationSystem::_winAnimationTrigger)
        .Field("_happyAnimationTrigger", &CharacterExpressionAnimationSystem::_happyAnimationTrigger)
        .Field("_scaredAnimationTrigger", &CharacterExpressionAnimationSystem::_scaredAnimationTrigger)
        .Field("_failAnimationTrigger", &CharacterExpressionAnimationSystem::_failAnimationTrigger)
        .Field("_pettedIdleAnimationTrigger", &CharacterExpressionAnimationSystem::_pettedIdleAnimationTrigger)
        .Field("_pettedScaredAnimationTrigger", &CharacterExpressionAnimationSystem::_pettedScaredAnimationTrigger)
        .Field("_characterContainer", &CharacterExpressionAnimationSystem::_characterContainer)
        .Field("_minMovesForScared", &CharacterExpressionAnimationSystem::_minMovesForScared)
        .Operation("OnTap", &CharacterExpressionAnimationSystem::OnTap);
}

void CharacterExpressionAnimationSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _complimentSystem, _limitationsSystem, _levelCompletionRule, _progressionManager, _gridAnimator, _instantiator);
}

// SpawnPet is the callback of this loading, so there is no pet and no animator until the factory
// calls it.
Core::AsyncProcess CharacterExpressionAnimationSystem::Load()
{
    const auto pet = _progressionManager->GetCurrentChapterData()->GetPet();
    return _petPrefabsFactory->Load(pet, *this, &CharacterExpressionAnimationSystem::SpawnPet);
}

void CharacterExpressionAnimationSystem::SpawnPet(const Engine::Template& pet)
{
    _currentPet =
        _instantiator->Instantiate(pet.GetRoot(), &_characterContainer->GetObject(), Engine::Placement::KeepLocal);
    _animator = _currentPet->GetInChildren<Engine::Animator>();

    // The assignment in the condition keeps the first moves requirement and ends the loop. If no
    // limitation is one, the last cast leaves the pointer null, and the number of moves then has
    // no effect on the pet.
    for (const auto& limitation : _limitationsSystem->GetLimitations())
        if ((_movesRequirement = std::dynamic_pointer_cast<Match3::MovesRequirementInstance>(limitation)))
            break;
    // The handlers added from here on use _animator, so it has to be found before them.
    if (_movesRequirement)
        _movesRequirement->Changed.Add(this, &CharacterExpressionAnimationSystem::OnMovesCountChanged);
    _complimentSystem->OnPlay.Add(this, &CharacterExpressionAnimationSystem::OnSplashPlayed);
    _levelCompletionRule->LevelCompletionStateChanged.Add(
        this, &CharacterExpressionAnimationSystem::OnCompletionStateChanged);
    _gridAnimator->AnimationFinished.Add(this, &CharacterExpressionAnimationSystem::OnBoardAnimated);
}

void CharacterExpressionAnimationSystem::Dispose()
{
    // The exchange lets a second call, or one before a pet was spawned, pass over the disposal.
    if (const auto pet = std::exchange(_currentPet, nullptr))
        _instantiator->DisposeGameObject(pet);
    // Apply may still be waiting for the animator of the pet that has just gone.
    Stop(_applying);
}

// What moves the pet

bool CharacterExpressionAnimationSystem::AreMovesFew() const
{
    // The limit itself counts as few: with a limit of 5, 5 moves left are few and 6 are not.
    // Without a moves requirement the answer is false.
    return _movesRequirement && _movesRequirement->GetRemainingMoves() <= _minMovesForScared;
}

bool CharacterExpressionAnimationSystem::IsWon() const
{
    return _currentCompletionState == LevelCompletionState::Succeeding ||
        _currentCompletionState == LevelCompletionState::Succeeded;
}

void CharacterExpressionAnimationSystem::OnTap()
{
    // A tap is answered in the idle and the scared state alone, so petting does not break into a
    // win or a loss.
    if (_animator->IsInState(_idleAnimationTrigger))
        SetAnimationState(_pettedIdleAnimationTrigger);
    else if (_animator->IsInState(_scaredAnimationTrigger))
        SetAnimationState(_pettedScaredAnimationTrigger);
}

void CharacterExpressionAnimationSystem::OnSplashPlayed()
{
    // Fear goes before joy: a compliment is passed over when moves are few, or while the scared
    // trigger is still on its way in a level with a moves requirement.
    if (!AreMovesFew() && !(_movesRequirement && _triggerToApply == _scaredAnimationTrigger))
        SetAnimationState(_happyAnimationTrigger);
}

void CharacterExpressionAnimationSystem::OnMovesCountChanged(Match3::Requirement::ModificationType type)
{
    using Type = Match3::Requirement::ModificationType;
    if (type == Type::Refilled)
        PlayOn();
    else if (type == Type::Changed && AreMovesFew() && !IsWon())
        SetAnimationState(_scaredAnimationTrigger);
}

void CharacterExpressionAnimationSystem::OnCompletionStateChanged(LevelCompletionState state)
{
    // Read before the exchange, since IsWon looks at _currentCompletionState; the later calls see
    // the new state. Going from Succeeding to Succeeded is thus no new win and starts nothing,
    // while going from Failing to Succeeding replaces the fail expression with the win.
    const bool wasWon = IsWon();
    const auto last = std::exchange(_currentCompletionState, state);
    const bool wasLost = last == LevelCompletionState::Failing || last == LevelCompletionState::Failed;
    if (IsWon() && !wasWon)
        ShowAtOnce(_winAnimationTrigger); // the last move first looks like a loss
    else if (state == LevelCompletionState::Failed || (state == LevelCompletionState::Failing && !wasLost))
        ShowAtOnce(_failAnimationTrigger);
    else if (wasWon && !IsWon())
        PlayOn(); // a goal has got away again
}

void CharacterExpressionAnimationSystem::PlayOn()
{
    // With a limit of 5, a refill that leaves 5 moves still shows the pet scared, and one that
    // leaves 6 shows it idle.
    ShowAtOnce(AreMovesFew() ? _scaredAnimationTrigger : _idleAnimationTrigger);
}

void CharacterExpressionAnimationSystem::OnBoardAnimated(Core::SimpleAnimationType type)
{
    // Hiding the board puts the object to sleep after a win but not after a loss. Each other
    // animation type makes it active again.
    GetObject().SetActive(type != Core::SimpleAnimationType::Hide || !IsWon());
}

// How it shows it

void CharacterExpressionAnimationSystem::OnEnabled()
{
    // Emptying the schedule makes sure that a kept trigger is shown once, not at each later
    // waking.
    if (const auto scheduled = std::exchange(_scheduledState, {}); !scheduled.empty())
        SetAnimationState(scheduled);
}

void CharacterExpressionAnimationSystem::ShowAtOnce(const std::string& trigger)
{
    // SetAnimationState refuses while _applying runs, so the routine has to be stopped first.
    Stop(_applying);
    SetAnimationState(trigger);
}

void CharacterExpressionAnimationSystem::SetAnimationState(const std::string& trigger)
{
    if (!GetObject().IsActive()) {
        // A later wish overwrites an earlier one.
        _scheduledState = trigger;
        // If this kept its value, the last check below would drop the same trigger when the pet
        // wakes.
        _triggerToApply.clear();
    } else if (!_applying.IsRunning() && !_animator->IsInState(trigger) && _triggerToApply != trigger)
        _applying = Start(Apply(trigger));
}

// The trigger is taken by value because the routine outlives the caller's string: OnEnabled passes
// a local one.
Engine::Routine CharacterExpressionAnimationSystem::Apply(std::string trigger)
{
    _triggerToApply = trigger;
    _animator->SetTrigger(trigger);
    // Until the animator is in the state named like the trigger, _applying is running and
    // SetAnimationState drops other wishes.
    co_await Engine::Reached(_animator, trigger);
    _triggerToApply.clear();
}

}
