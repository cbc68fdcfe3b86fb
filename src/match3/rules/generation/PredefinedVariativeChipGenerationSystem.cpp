/*
 * Reads the chip variations from the level's state and, once the level is built, turns their
 * placeholders into chips. Init registers the object as a build stage, and Dispose takes it out
 * again. Sync has to come before OnLevelBuilt, which works on the variations that Sync collected.
 */
#include "match3/rules/generation/PredefinedVariativeChipGenerationSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/PredefinedVariativeChip.h"

#include <algorithm>
#include <memory>

namespace Morvane::Match3 {

REGISTER_TYPE(PredefinedVariativeChipGenerationSystem);

// Wraps one variation while it is synchronized, because its weights need the origins and a plain
// ChipsVariation does not hold them.
class PredefinedVariativeChipGenerationSystem::VariationItem final : public Core::ISynchronizable {
public:
    explicit VariationItem(const LevelBuilderOriginsFactory& origins)
        : _origins(origins)
    {
    }

    void Sync(Core::State& state) override
    {
        ChipWeightsLayout weights(Variation.Weights, _origins);
        state.Sync("VariationId", Variation.Id);
        state.Sync("ChipWeights", weights);
    }

    ChipsVariation Variation;

private:
    const LevelBuilderOriginsFactory& _origins;
};

void PredefinedVariativeChipGenerationSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem, _gridSystem, _levelBuilder, _origins);
}

void PredefinedVariativeChipGenerationSystem::Init() { _levelBuilder->RegisterBuildStage(*this); }

void PredefinedVariativeChipGenerationSystem::Dispose()
{
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
}

void PredefinedVariativeChipGenerationSystem::Sync(Core::State& state)
{
    std::vector<std::shared_ptr<VariationItem>> items;
    state.BeginDictionary("PredefinedVariativeChipGenerationSystem");
    state.Sync("ChipsVariationCollection", items, [this] { return std::make_shared<VariationItem>(*_origins); });
    state.EndDictionary();
    // The items and their reference to the origins end with this call; only the plain variations
    // are kept.
    for (const auto& item : items)
        _chipsVariations.push_back(item->Variation);
}

/// The draw follows no seed: the same level looks different each time.
void PredefinedVariativeChipGenerationSystem::OnLevelBuilt()
{
    // Templates drawn so far. Variations are served in list order, so the earlier ones have the
    // wider choice: if two variations both list A and B and the first draws A, the second can only
    // get B.
    std::vector<Engine::Ref<ChipComponent>> taken;
    for (const auto& variation : _chipsVariations) {
        // Looked up before the draw, so that a variation without placeholders uses up no chip that
        // a later one could have.
        const auto placeholders = FindPlaceholders(variation.Id);
        if (placeholders.empty())
            continue;
        ChipWeights free;
        for (const auto& [chip, weight] : variation.Weights)
            if (std::ranges::find(taken, chip) == taken.end())
                free.Add(chip, weight);
        const auto drawn = DrawChip(free);
        // Without a drawn chip the placeholders of this variation stay as they are, and the next
        // variation still gets its turn.
        if (!drawn)
            continue;
        taken.push_back(drawn);
        // One draw serves the whole variation, but each placeholder needs an instance of its own.
        for (const auto& placeholder : placeholders)
            placeholder->ReplaceByChip(_generationSystem->InstantiateChip(*drawn, {}));
    }
}

std::vector<Engine::Ref<PredefinedVariativeChip>> PredefinedVariativeChipGenerationSystem::FindPlaceholders(
    int variationId) const
{
    std::vector<Engine::Ref<PredefinedVariativeChip>> placeholders;
    // Takes at most one placeholder from a cell. If the one found has another number, the cell
    // adds nothing.
    for (const auto& cell : _gridSystem->GetCells())
        if (const auto found = cell->GetObject().GetInChildren<PredefinedVariativeChip>();
            found && found->GetVariationId() == variationId)
            placeholders.push_back(found);
    return placeholders;
}

}
