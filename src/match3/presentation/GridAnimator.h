#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/animation/Tween.h"
#include "match3/board/start/IGridAnimator.h"

namespace Morvane::Match3 {

/// Lets the whole board grow out of its middle.
class GridAnimator final : public Core::BaseBehaviour, public Core::IInjectable, public IGridAnimator {
public:
    static void Describe(Engine::TypeBuilder<GridAnimator>& type);

    Engine::Routine InitGrid() override;
    void PlayShow() override;
    bool IsAnimating() const override { return _growing.IsRunning(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnShown() { Shown.Raise(); }

    float _seconds = 0.4f;

    Engine::Ref<Engine::Transform> _level;
    Engine::Tween _growing;
};

}
