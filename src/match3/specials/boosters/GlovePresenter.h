/*
 * Connects the glove system with the animated glove on the board. The handlers take the system's
 * events, and a routine that the first one starts shows the whole swap. They share the current
 * glove and the arrival flag, so one swap at a time can be shown.
 */
#pragma once

#include "match3/board/views/ViewHold.h"
#include "match3/specials/boosters/BoosterPresenter.h"
#include "match3/specials/boosters/GloveSystem.h"

namespace Morvane::Match3 {

class GloveAnimationPresenter;

/// Shows the glove that swaps two chips for the player.
class GlovePresenter final : public BoosterPresenter {
public:
    static void Describe(Engine::TypeBuilder<GlovePresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    GloveSystem& GetBoosterSystem() const override { return *_gloveSystem; }
    bool IsAnimationPlaying() const override { return bool(_gloveAnimation); }
    /// Swipes go to the glove by themselves.
    void OnCellTapped(CellComponent&) override { }

    void OnSwapStarted(CellComponent& from, CellComponent& to, Core::Hold& start, Core::Hold& end);
    void OnSwapFinished() { _hasChipArrived = true; }
    // Takes its arguments by value because they must last across the waits, long after
    // OnSwapStarted has returned.
    Engine::Routine ShowSwap(Engine::Ref<CellComponent> to, ViewHold start, ViewHold end);

    Engine::Ref<GloveAnimationPresenter> _gloveAnimationPrefab;

    Engine::Ref<GloveSystem> _gloveSystem;
    Engine::Ref<GloveAnimationPresenter> _gloveAnimation; ///< while it is at work
    // A flag and not a passing signal, so an arrival before the routine begins to wait still
    // counts.
    bool _hasChipArrived = false;
};

}
