/*
 * Shows one daily task as a row with its texts, its progress bar, its reward and the button that
 * claims it. Initialize binds the task and draws the count the player last saw; DisplayProgress
 * then runs the bar to the actual count and marks it as presented, which the button waits for. A
 * click only asks the tasks system to claim the reward; the row itself changes when DisplayClaim
 * is run.
 */
#include "game/ui/daily/DailyTaskViewComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/progression/daily/DailyTasksSystem.h"
#include "game/ui/items/PurchasedRewardsFlight.h"
#include "game/ui/items/ShowInteractable.h"

namespace Morvane::Game {

REGISTER_TYPE(DailyTaskViewComponent);

void DailyTaskViewComponent::Describe(Engine::TypeBuilder<DailyTaskViewComponent>& type)
{
    type.Field("_questNameText", &DailyTaskViewComponent::_questNameText)
        .Field("_questDescriptionText", &DailyTaskViewComponent::_questDescriptionText)
        .Field("_questItemCountText", &DailyTaskViewComponent::_questItemCountText)
        .Field("_questItemCountSlider", &DailyTaskViewComponent::_questItemCountSlider)
        .Field("_rewardButton", &DailyTaskViewComponent::_rewardButton)
        .Field("_rewardReceivedImage", &DailyTaskViewComponent::_rewardReceivedImage)
        .Field("_activeRewardSliderColor", &DailyTaskViewComponent::_activeRewardSliderColor)
        .Field("_receivedRewardSliderColor", &DailyTaskViewComponent::_receivedRewardSliderColor)
        .Field("_productItemContainer", &DailyTaskViewComponent::_productItemContainer)
        .Field("_taskCompleteAnimationPrefab", &DailyTaskViewComponent::_taskCompleteAnimationPrefab);
}

void DailyTaskViewComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _localizationSystem, _productPacks, _dailyTasksSystem);
}

void DailyTaskViewComponent::OnWake()
{
    _rewardButton->Clicked.Add(this, &DailyTaskViewComponent::OnRewardButtonClicked);
}

void DailyTaskViewComponent::Initialize(BaseDailyTask& model)
{
    _task = model;
    _questNameText->SetText(_localizationSystem->Localize(model.GetData()->GetTaskName(), this));
    _questDescriptionText->SetText(model.GetData()->GetTaskDescription());
    // A received reward needs no presenter, as ShowState hides its container.
    if (!model.IsRewardReceived())
        Core::PresenterHub::Initialize(
            *_productItemContainer, *_productPacks->GetInstance(model.GetData()->GetReward()));
    ShowCount(float(model.GetPreviousCount()));
    ShowState();
}

void DailyTaskViewComponent::ShowCount(float count)
{
    const int required = _task->GetData()->GetRequiredCount();
    // With 3 of 12 done, the slider stands at 0.25 and the text reads 3/12. DisplayProgress also
    // passes values between whole numbers; the text cuts them off, so 3.9 still reads 3/12.
    _questItemCountSlider->SetNormalizedValue(count / float(required));
    _questItemCountText->SetText(Engine::FormatText("{0}/{1}", int(count), required));
}

void DailyTaskViewComponent::ShowState()
{
    const bool isReceived = _task->IsRewardReceived();
    _questItemCountSlider->GetFill()->SetColor(isReceived ? _receivedRewardSliderColor : _activeRewardSliderColor);
    _rewardReceivedImage->SetActive(isReceived);
    _productItemContainer->SetActive(!isReceived);
    _rewardButton->GetObject().SetActive(!isReceived);
    // A reward may be waiting before the bar has shown it; the button can't be used until then.
    ShowInteractable(*_rewardButton, _task->IsRewardWaiting() && _task->IsCountPresented());
}

Engine::Routine DailyTaskViewComponent::DisplayProgress()
{
    // Nothing is left to run once the count was shown, so a repeated start replays neither the bar
    // nor the completion animation.
    if (_task->IsCountPresented())
        co_return;
    const auto from = float(_task->GetPreviousCount());
    const auto to = float(_task->GetActualCount());
    const auto seconds = float(_task->GetData()->GetDisplayProgressDuration());
    // From 2 to 6 in 2 seconds, the bar stands at 3 after half a second. With a duration of 0 the
    // loop is skipped, so nothing is divided by 0.
    for (float time = 0; time < seconds; time += co_await Engine::NextFrame())
        ShowCount(from + (to - from) * time / seconds);
    // The loop ends without drawing the full duration, so the exact end value is set here.
    ShowCount(to);
    _task->SetCountPresented();
    ShowInteractable(*_rewardButton, _task->IsRewardWaiting());
    if (_task->IsTaskCompleted())
        _instantiator->Instantiate(*_taskCompleteAnimationPrefab, &GetObject(), Engine::Placement::KeepLocal);
}

Engine::Routine DailyTaskViewComponent::DisplayClaim(Engine::Ref<PurchasedRewardsFlight> flight)
{
    // The button goes before the flight, so the reward can't be clicked again on its way. The
    // container stays until the flight is over, and ShowState hides it then.
    _rewardButton->GetObject().SetActive(false);
    co_await flight->Fly(_productItemContainer);
    ShowState();
}

void DailyTaskViewComponent::OnRewardButtonClicked() { _dailyTasksSystem->ClaimReward(*_task); }

}
