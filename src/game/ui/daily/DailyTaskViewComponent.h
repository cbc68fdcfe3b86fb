#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "engine/Color.h"
#include "engine/Routine.h"
#include "game/progression/daily/BaseDailyTask.h"

namespace Morvane::Core {
class LocalizationSystem;
class ProductPackInstanceContainer;
}

namespace Morvane::Engine {
class Button;
class Slider;
class TextLabel;
}

namespace Morvane::Game {

class DailyTasksSystem;
class PurchasedRewardsFlight;

/// The row of one task: what it asks for, how far the player has come, and what it brings.
class DailyTaskViewComponent final : public Core::BaseBehaviour,
                                     public Core::IInjectable,
                                     public Core::IPresenter<BaseDailyTask> {
public:
    static void Describe(Engine::TypeBuilder<DailyTaskViewComponent>& type);

    void Initialize(BaseDailyTask& model) override;
    const Engine::Ref<BaseDailyTask>& GetTask() const { return _task; }

    /// Lets the bar run from what the player saw last time to where he is now.
    Engine::Routine DisplayProgress();
    /// Lets the reward fly out of the row, when the player has got it.
    Engine::Routine DisplayClaim(Engine::Ref<PurchasedRewardsFlight> flight);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    /// The reward can be taken, is taken, or not yet.
    void ShowState();
    void ShowCount(float count);
    void OnRewardButtonClicked();

    Engine::Ref<Engine::TextLabel> _questNameText;
    Engine::Ref<Engine::TextLabel> _questDescriptionText;
    Engine::Ref<Engine::TextLabel> _questItemCountText;
    Engine::Ref<Engine::Slider> _questItemCountSlider;
    Engine::Ref<Engine::Button> _rewardButton;
    Engine::Ref<Engine::SceneObject> _rewardReceivedImage;
    Engine::Color _activeRewardSliderColor;
    Engine::Color _receivedRewardSliderColor;
    Engine::Ref<Engine::SceneObject> _productItemContainer;
    Engine::Ref<Engine::SceneObject> _taskCompleteAnimationPrefab;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    Engine::Ref<Core::ProductPackInstanceContainer> _productPacks;
    Engine::Ref<DailyTasksSystem> _dailyTasksSystem;
    Engine::Ref<BaseDailyTask> _task;
};

}
