/*
 * Declares the link between one chip view and the grid animator. The position of the last
 * registration and the hold on the running animation are its whole changing state besides its
 * references. Both animations share that one hold, so only one can run at a time.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/IGridAnimatee.h"

#include <optional>
#include <string>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class ChipPresenter;
class GridAnimator;

/// Lets a chip's view appear and go with the board, by its animator. Sits beside the presenter and follows its chip
/// from cell to cell.
class ChipGridPresenter final : public Core::BaseBehaviour,
                                public IGridAnimatee,
                                public Core::IInjectable,
                                public Core::IDisposable {
public:
    struct AnimationInfo {
        static void Describe(Engine::TypeBuilder<AnimationInfo>& type);

        // Must match a state of the chip's animator, since leaving it is what normally releases
        // the hold.
        std::string StateName; ///< the animation is over when this has been left
        std::string TriggerName;
    };

    static void Describe(Engine::TypeBuilder<ChipGridPresenter>& type);

    GridAnimateePriority GetPriority() const override { return GridAnimateePriority::CellContentPresenter; }
    void SetupGridAnimatee() override { }
    void PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end) override;
    // Only lets go of the end; the animator is not told to stop its clip.
    void StopAllAnimations() override { FinishAnimation(); }
    // Gives no length in advance; how long the animation lasts shows only in the hold passed to
    // PlayGridAnimation.
    float GetAnimationDuration(Core::SimpleAnimationType) const override { return 0; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnWake() override;
    void OnDisabled() override { FinishAnimation(); }

    void OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous);
    void OnCellChanged(ChipComponent& chip);
    void UpdateRegistration(Engine::Ref<CellComponent> cell);
    void FinishAnimation();

    AnimationInfo _appearAnimation { "Appear", "OnGridAppear" };
    AnimationInfo _disappearAnimation { "Disappear", "OnGridDisappear" };

    Engine::Ref<GridAnimator> _gridAnimator;
    Engine::Ref<ChipPresenter> _presenter;
    // Where the view is registered now, or empty if nowhere. It is kept apart from the chip's cell
    // so that the old place can still be found after a move.
    std::optional<Engine::Vector2Int> _registeredGridPosition;
    ViewHold _animationEnd;
};

}
