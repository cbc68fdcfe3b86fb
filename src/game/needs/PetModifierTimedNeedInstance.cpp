/*
 * Drives one need of a pet from a single saved date, the moment when it is full; the ratio follows
 * from the time left until then. Each update of the pet renews the secured ratio, which then
 * decides whether the rewarded mode is on and whether the need's bubble stands in the queue. While
 * the activity of this need runs, the updates are cut off, so the secured ratio keeps its value
 * from the start even after the date has been moved on.
 */
#include "game/needs/PetModifierTimedNeedInstance.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/DebugPage.h"
#include "engine/FormatText.h"
#include "game/needs/PetModifierTimedNeedState.h"
#include "game/needs/TimedNeedBubblePresenter.h"
#include "game/needs/TimedNeedNotificationsProvider.h"
#include "game/needs/TimedNeedPresenterQueue.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

#include <algorithm>

namespace Morvane::Game {

PetModifierTimedNeedInstance::PetModifierTimedNeedInstance(
    Engine::AssetRef<PetModifierTimedNeedBase> modifier, PetController& pet)
    : PetModifierController(modifier, pet)
    , _need(std::move(modifier))
{
}

void PetModifierTimedNeedInstance::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gameControlsSystem, _timedNeedPresenterQueue, _localNotificationsSystem);
    _state = container.Resolve<PetManager>()->GetPetModifierState<PetModifierTimedNeedState>(_need);
    const auto variables = container.Resolve<Core::DataVariablesManager>();
    _activityStarted = variables->GetEventShared(_need->GetStartActivityEvent());
    _activityCompleted = variables->GetEventShared(_need->GetCompleteActivityEvent());
    _chosenNeed = variables->GetVariableShared<DataVariablePetModifierTimedNeed::Value>(_need->GetCurrentTimedNeed());
}

void PetModifierTimedNeedInstance::Init()
{
    _activityStarted->Add(this, &PetModifierTimedNeedInstance::OnActivityStarted);
    _activityCompleted->Add(this, &PetModifierTimedNeedInstance::OnActivityCompleted);
    // Must be made before the subscription below, since OnUpdate hands it to the queue.
    _bubblePresenter = _instantiator->InstantiateObject<TimedNeedBubblePresenter>(_need);
    // OnUpdate is virtual, so a derived class gets its own version called through this pointer.
    GetPet().Updated.Add(this, &PetModifierTimedNeedInstance::OnUpdate);
}

void PetModifierTimedNeedInstance::Dispose()
{
    // Leaves the queue first, so that a bubble on show is told to hide while its object still
    // exists.
    _timedNeedPresenterQueue->RemovePresenter(*_bubblePresenter);
    _rewardedMode.Release();
    _uiNotificationMode.Release();
    _instantiator->DisposeObject(*_bubblePresenter);
}

void PetModifierTimedNeedInstance::OnApply()
{
    if (GetFullRatioDate() == Engine::DateTime())
        SetNextActivityTime(); // a damaged save has lost it
    else
        TimedNeedNotificationsProvider::Register(*_localNotificationsSystem, _need, _state);
}

// How much the pet needs it

Engine::DateTime PetModifierTimedNeedInstance::GetFullRatioDate() const { return _state->GetFullRatioDate(); }

Engine::DateTime PetModifierTimedNeedInstance::GetLowBorderRatioDate() const
{
    // With a full duration of 4 hours and a low border of 0.25 this is 4 * 0.75 = 3 hours before
    // the full date; GetRatio then gives 1 - 3 / 4 = 0.25.
    return GetFullRatioDate() - _need->GetRatioMaxDuration() * double(1 - _need->GetLowBorderRatio());
}

float PetModifierTimedNeedInstance::GetRatio() const
{
    const auto left = GetFullRatioDate() - Core::TimeSystem::GetUtcNow();
    // Clamped because a date already past gives more than 1: an hour late on a duration of 4 hours
    // makes 1.25.
    return std::clamp(1 - float(left.GetTicks()) / float(_need->GetRatioMaxDuration().GetTicks()), 0.f, 1.f);
}

void PetModifierTimedNeedInstance::ActivateImmediately() { _state->SetFullRatioDate(Core::TimeSystem::GetUtcNow()); }

// Init must have made the bubble presenter before this runs.
void PetModifierTimedNeedInstance::SetNextActivityTime()
{
    _state->SetFullRatioDate(Core::TimeSystem::GetUtcNow() + _need->GetRatioMaxDuration());
    TimedNeedNotificationsProvider::Register(*_localNotificationsSystem, _need, _state);
    _timedNeedPresenterQueue->RemovePresenter(*_bubblePresenter);
}

// Whom it calls

void PetModifierTimedNeedInstance::OnUpdate()
{
    _state->SetFullRatioDate(Core::TimeSystem::DrawBack(
        _state->GetFullRatioDate(), Core::TimeSystem::GetUtcNow(), _need->GetRatioMaxDuration()));
    // Both calls below read this value, so it has to be renewed before them.
    _securedRatio = GetRatio();
    UpdateRewardedMode();
    UpdateBubble();
}

void PetModifierTimedNeedInstance::UpdateRewardedMode()
{
    const bool isRewarded = _securedRatio >= _need->GetLowBorderRatio();
    // The token is kept, so the mode is enabled once and not again in each frame above the border.
    if (isRewarded && !_rewardedMode)
        _rewardedMode = _gameControlsSystem->GetDefaultContext().EnableMode(_need->GetRewardedMode());
    else if (!isRewarded)
        _rewardedMode.Release();
}

void PetModifierTimedNeedInstance::UpdateBubble()
{
    if (_securedRatio < _need->GetUiNotificationRatio()) {
        // Giving up the token also lets the bubble be queued again when the ratio next reaches the
        // threshold.
        _uiNotificationMode.Release();
        _timedNeedPresenterQueue->RemovePresenter(*_bubblePresenter); // the clock may have been set back
    } else if (!_uiNotificationMode && !_timedNeedPresenterQueue->Contains(*_bubblePresenter)) {
        _timedNeedPresenterQueue->AddPresenter(_bubblePresenter);
        _uiNotificationMode = _gameControlsSystem->GetDefaultContext().EnableMode(_need->GetUiNotificationMode());
    }
}

void PetModifierTimedNeedInstance::OnActivityStarted()
{
    if (IsChosen())
        GetPet().Updated.Remove(this, &PetModifierTimedNeedInstance::OnUpdate);
}

void PetModifierTimedNeedInstance::OnActivityCompleted()
{
    // The variable must still hold the need when this event comes, or the updates would not
    // resume.
    if (!IsChosen())
        return;
    GetPet().Updated.Add(this, &PetModifierTimedNeedInstance::OnUpdate);
    _rewardedMode.Release();
}

void PetModifierTimedNeedInstance::DrawCheats(Engine::DebugPage& page)
{
    page.Label(Engine::FormatText("Full Ratio Date: {0}", GetFullRatioDate()));
    page.Label(Engine::FormatText("Current Ratio: {0:F4}", GetRatio()));
    if (page.Button("Activate Now##" + _need->GetName()))
        ActivateImmediately();
}

}
