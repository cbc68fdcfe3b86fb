#pragma once

#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Match3 {

/// Tells an animator how many moves are left, so that the last ones can stir it. Using up the moves of a bonus level is
/// no danger, and stirs nothing.
class MovesThresholdEffects final : public RequirementInstancePresenter {
public:
    static void Describe(Engine::TypeBuilder<MovesThresholdEffects>& type);

private:
    void UpdateModel() override;

    Engine::Ref<Engine::Animator> _animator;
};

}
