#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/presentation/IGridAnimatee.h"

#include <vector>

namespace Morvane::Core {
class ISimpleAnimationPlayer;
}

namespace Morvane::Match3 {

/// Base of the views that appear and go with the board. By itself it only lends its players to the cell around it.
class BaseGridAnimatee : public Core::BaseBehaviour, public IGridAnimatee {
public:
    static void Describe(Engine::TypeBuilder<BaseGridAnimatee>& type);

    const std::vector<Engine::Ref<Core::ISimpleAnimationPlayer>>& GetSimpleAnimationPlayers() const
    {
        return _simpleAnimationPlayers;
    }

    GridAnimateePriority GetPriority() const override { return _priority; }
    void SetupGridAnimatee() override { }
    void PlayGridAnimation(Core::SimpleAnimationType, const Core::Hold&) override { }
    void StopAllAnimations() override { }
    float GetAnimationDuration(Core::SimpleAnimationType) const override { return 0; }

private:
    std::vector<Engine::Ref<Core::ISimpleAnimationPlayer>> _simpleAnimationPlayers;
    GridAnimateePriority _priority = GridAnimateePriority::Default;
};

}
