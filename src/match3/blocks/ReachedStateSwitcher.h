#pragma once

#include "engine/content/WiredEvent.h"
#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

/// Shows one thing while a goal is still to be reached, and another afterwards.
class ReachedStateSwitcher final : public RequirementInstancePresenter {
public:
    static void Describe(Engine::TypeBuilder<ReachedStateSwitcher>& type);

private:
    void UpdateModel() override;

    Engine::Ref<Engine::SceneObject> _notReachedStateView;
    Engine::Ref<Engine::SceneObject> _reachedStateView;
    Engine::WiredEvent<> _reached;
};

}
