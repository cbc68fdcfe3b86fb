#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "match3/board/chip/IChipViewParent.h"

#include <vector>

namespace Morvane::Match3 {

/// Sits on a chip. Whenever the chip lies in another one, a part of its view moves into the view of that one.
class ViewParentController final : public Core::BaseBehaviour, public IChipViewParent, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ViewParentController>& type);

    void OnViewAttached(IChipPresenter& view) override;
    void OnViewDetached(IChipPresenter& view) override;
    void CheckParentingBeforeMove() override;

    const Engine::Ref<Engine::Transform>& GetViewTarget() const { return _viewTarget; }

private:
    void Dispose() override;
    void OnEnabled() override { Update(); }
    void OnStart() override;
    void OnParentChanged() override { Update(); }

    /// Moves the first part that there is.
    void Update();
    void MoveToParentView();

    bool _waitForStart = true;

    std::vector<Engine::Ref<Engine::Transform>> _viewSources;
    Engine::Ref<Engine::Transform> _viewTarget;
    bool _isStarted = false;
    bool _isUpdatedOnce = false;
};

}
