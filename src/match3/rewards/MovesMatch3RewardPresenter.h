#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/views/ViewHold.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

class LimitationsPanel;

/// Flies to the counter of the moves, which begins to rise as soon as this is on its way. Its template's position is
/// counted from there, since the camera moves along with the board's zones.
class MovesMatch3RewardPresenter final : public BaseMatch3RewardPresenter,
                                         public Core::IInjectable,
                                         public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<MovesMatch3RewardPresenter>& type);

    void PresentGiveaway(Match3Reward& reward, const Core::Hold& giving) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _giving = {}; }

    void OnStarted() { _giving = {}; }

    Engine::Ref<Engine::TextLabel> _amount;

    Engine::Ref<LimitationsPanel> _limitationsPanel;
    ViewHold _giving;
};

}
