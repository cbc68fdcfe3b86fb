#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/movement/CounterTweener.h"
#include "engine/content/WiredEvent.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class IGoalsSystem;
class LevelRewardSequence;

/// Counts the bonus of the level on the screen: what goals bring while it is played, and what is left of the moves when
/// it is won.
class MissionBonusRewardCountHUDPresenter final : public Core::BaseBehaviour,
                                                  public Core::IInjectable,
                                                  public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<MissionBonusRewardCountHUDPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;

    void UpdateCount();
    void ShowCount(float count);

    std::string _format = "{0}";
    Engine::Ref<Engine::TextLabel> _text;
    Core::CounterTweener _tweener;
    Engine::WiredEvent<> _counted; ///< with each change

    Engine::Ref<LevelRewardSequence> _rewardSequence;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    int _count = 0;
};

}
