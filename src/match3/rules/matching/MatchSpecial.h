#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/rules/matching/Match.h"

#include <memory>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellComponent;
class GenerationSystem;
class MatchCreationAssetSpecialChip;
class MatchSpecialImpactController;
class MatchSystem;

/// A match that leaves a special chip on one of its cells.
class MatchSpecial final : public Match, public Core::IInjectable {
public:
    MatchSpecial(MatchSystem& system, const FoundMatch& found, MatchOrigin origin,
        const MatchCreationAssetSpecialChip& settings);

    void Consume() override;

private:
    using Cell = Engine::Ref<CellComponent>;
    using Chip = Engine::Ref<ChipComponent>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    void CreateSpecialChip(const Cell& cell);
    void CreateOnSurvivingChip();
    void Show(ChipComponent& specialChip, const Cell& cellOfReplacedChip);
    void PlaceAfterImpact(const Chip& chip, const Cell& cell, ChipComponent& specialChip);

    /// The cell loses its only chip.
    static bool CanTakeSpecialChip(const Cell& cell);
    Cell FindAnotherCell();
    /// Where the least health is left, down to the last chip that shows.
    Chip FindWeakestChip() const;
    /// The chips are still those that were found.
    bool IsIntact() const;

    MatchSystem& _system;
    const MatchCreationAssetSpecialChip& _settings;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    ImpactTypeRef _replaceImpactType;
    std::shared_ptr<MatchSpecialImpactController> _show;
};

}
