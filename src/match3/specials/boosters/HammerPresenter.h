#pragma once

#include "match3/board/views/ViewHold.h"
#include "match3/specials/boosters/BoosterPresenter.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

class HammerAnimator;

/// Lets the hammer come down on the cell that the player taps: the cell is hit when the hammer arrives.
class HammerPresenter final : public BoosterPresenter {
public:
    static void Describe(Engine::TypeBuilder<HammerPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    HammerSystem& GetBoosterSystem() const override { return *_hammerSystem; }
    bool IsAnimationPlaying() const override;
    void OnCellTapped(CellComponent& cell) override;

    void OnStriking(CellComponent& cell, Core::Hold& strike);
    void OnStruck();
    Engine::Routine FinishWithAnimation();

    Engine::Ref<HammerAnimator> _animator;
    float _strikeSoundDelay = 0;
    Engine::Ref<Engine::SceneObject> _strikeEffectPrefab;

    Engine::Ref<HammerSystem> _hammerSystem;
    ViewHold _strike; ///< until the hammer has arrived
};

}
