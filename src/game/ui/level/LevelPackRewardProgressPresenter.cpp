/*
 * Keeps a progress view in step with the next gift. Show runs on each enabling and again when that
 * gift is taken, and each time asks the rewards controller anew for the gift, its progress and
 * whether it is earned.
 */
#include "game/ui/level/LevelPackRewardProgressPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Slider.h"
#include "game/progression/levels/LevelPackRewardsController.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelPackRewardProgressPresenter);

void LevelPackRewardProgressPresenter::Describe(Engine::TypeBuilder<LevelPackRewardProgressPresenter>& type)
{
    type.Field("_view", &LevelPackRewardProgressPresenter::_view)
        .Field("_slider", &LevelPackRewardProgressPresenter::_slider)
        .Field("_text", &LevelPackRewardProgressPresenter::_text)
        .Field("_ahead", &LevelPackRewardProgressPresenter::_ahead)
        .Field("_earned", &LevelPackRewardProgressPresenter::_earned);
}

void LevelPackRewardProgressPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelPackRewards);
}

void LevelPackRewardProgressPresenter::Show()
{
    const auto next = _levelPackRewards->GetNextReward();
    _view->SetActive(bool(next));
    // Without a next gift the view is hidden and the widgets keep their old values.
    if (!next)
        return;
    _taken = next->Taken.Add([this](auto&) { Show(); });
    const auto progress = _levelPackRewards->GetProgress(*next);
    // For 7 won of 20 the slider runs to 20 and stands at 7, with the text "7/20". The maximum
    // goes in first so that the value is set against the new range.
    _slider->SetMaximum(float(progress.All));
    _slider->SetValue(float(progress.Won));
    _text->SetText(std::to_string(progress.Won) + "/" + std::to_string(progress.All));
    const bool isEarned = _levelPackRewards->IsEarned(*next);
    _earned->SetActive(isEarned);
    _ahead->SetActive(!isEarned);
}

}
