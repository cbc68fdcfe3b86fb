#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/presentation/hud/RequirementInstanceRootPresenter.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class IBonusCounter;
class LevelRewardSequence;

/// At the top of the view of the moves. While the level's rewards are given out, its number tells how many the moves
/// that are left will still bring.
class MovesLimitationInstancePresenter final : public RequirementInstanceRootPresenter, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MovesLimitationInstancePresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    void OnPerforming();
    void OnBonusChanged();

    Engine::Ref<Engine::TextLabel> _counterText;
    std::string _textFormat = "{0}";

    Engine::Ref<LevelRewardSequence> _rewardSequence;
    Engine::Ref<IBonusCounter> _bonusCounter; ///< from the beginning of the rewards on
};

}
