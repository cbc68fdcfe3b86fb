#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class LevelRewardSequence;

/// Counts the bonus of the level on the screen, coin by coin.
class MissionBonusRewardCountHUDPresenter final : public Core::BaseBehaviour,
                                                  public Core::IInjectable,
                                                  public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<MissionBonusRewardCountHUDPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override { ShowCount(); }

    void OnAmountChanged(int amount, int previous);
    void ShowCount();

    Engine::Ref<Engine::TextLabel> _text;
    Engine::WiredEvent<> _counted; ///< with each change

    Engine::Ref<LevelRewardSequence> _rewardSequence;
};

}
