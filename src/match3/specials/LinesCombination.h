#pragma once

#include "match3/specials/BreakingDirection.h"
#include "match3/specials/LineMissilesPresentation.h"
#include "match3/specials/LinesCombinationProvider.h"
#include "match3/specials/SpecialPairCombination.h"

namespace Morvane::Match3 {

class GridSystem;
class ImpactSystem;

/// Clears rows and columns, as line breakers do.
class LinesCombination : public SpecialPairCombination {
public:
    /// `reach` is how many rows and columns it clears to each side of those of the chips.
    LinesCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, LinesCombinationProvider& provider, int reach);

private:
    void InjectDependencies(Core::DependencyContainer& container) final;

    void PlanEffect(Engine::Vector2Int center) final;
    void CancelEffect() final;
    Answer PerformEffect(Core::Hold& impactEnd) final;
    /// What becomes of the two chips before the lines start.
    virtual Engine::Routine ShowChips() { co_return; }
    Engine::Routine Launch(ViewHold start, ViewHold impactEnd);

    void PlanLine(Engine::Vector2Int from, BreakingDirection first, BreakingDirection second);
    void PerformRays();

    LinesCombinationProvider& _provider;
    const int _reach;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    std::vector<LineMissilesPresentation::RayStart> _rays;
    std::shared_ptr<Impact> _selfImpact;
    std::shared_ptr<LineMissilesPresentation> _missiles;
};

class LineBreakerDoubledCombination final : public LinesCombination {
public:
    LineBreakerDoubledCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, LinesCombinationProvider& provider)
        : LinesCombination(source, target, provider, 0)
    {
    }
};

/// The bomb and the line breaker become one before they go off.
class BombLineBreakerCombination final : public LinesCombination {
public:
    BombLineBreakerCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, BombLineBreakerCombinationProvider& provider)
        : LinesCombination(source, target, provider, 1)
        , _provider(provider)
    {
    }

private:
    Answer OnTargetHit(Core::Hold& impactEnd) override;
    Engine::Routine ShowChips() override;
    std::string GetClipName() const;

    BombLineBreakerCombinationProvider& _provider;
    ViewHold _targetEnd; ///< nothing falls into its cell before the lines start
};

}
