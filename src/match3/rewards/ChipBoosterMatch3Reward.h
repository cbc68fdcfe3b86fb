/*
 * Declares the reward that turns a booster into chips on the board. The constructor only stores
 * what content has chosen; the injection fetches the board's systems and builds the chip list.
 * TryPrepare must succeed before Give, since it fills the cells that Give and the presenter read.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/rewards/Match3Reward.h"
#include "match3/specials/boosters/ChipBooster.h"

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class GenerationSystem;
class GridSystem;
class Impact;
class ImpactSystem;

/// Puts the chips of a booster in the place of others.
class ChipBoosterMatch3Reward final : public Match3Reward, public Core::IInjectable {
public:
    using Booster = Engine::AssetRef<ChipBooster>;

    ChipBoosterMatch3Reward(Booster booster, Engine::Ref<BaseMatch3RewardPresenter> presenterPrefab)
        : _booster(std::move(booster))
        , _presenterPrefab(presenterPrefab)
    {
    }

    const Booster& GetBooster() const { return _booster; }
    // May be none; then the producer shows nothing and does not delay the chips.
    Engine::Ref<BaseMatch3RewardPresenter> GetPresenterPrefab() const override { return _presenterPrefab; }
    /// Where the chips will be.
    const Cells& GetPlacingCells() const { return _cells; }

    bool TryPrepare(Cells& takenCells) override;
    void Give() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // Leaves out the cells of other rewards. The result is empty when there are fewer cells than
    // chips.
    Cells FindReplaceableCells(const Cells& takenCells) const;
    bool IsReplaceable(const CellComponent& cell) const;
    void Place(const ChipComponent& chipTemplate, CellComponent& cell, Impact& reservation) const;

    const Booster _booster;
    const Engine::Ref<BaseMatch3RewardPresenter> _presenterPrefab;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    // Reserves the cells and marks the preferred ones.
    ImpactTypeRef _replaceImpactType;
    // Carries out the replacement; a chip that refuses it rules out its cell.
    ImpactTypeRef _bonusReplaceImpactType;

    std::vector<ChipBooster::PlacingChipInstance> _chips; ///< those with the most rules first
    Cells _cells; ///< one for each chip
};

}
