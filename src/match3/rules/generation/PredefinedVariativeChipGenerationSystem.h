/*
 * A build stage that carries its data from synchronization to the end of level building. Sync
 * fills the list of variations, and OnLevelBuilt goes through it, using the grid to find
 * placeholders and the generation system to make the chips.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "match3/levels/ILevelBuildStage.h"
#include "match3/rules/generation/ChipWeights.h"

#include <vector>

namespace Morvane::Match3 {

class GenerationSystem;
class GridSystem;
class ILevelBuilder;
class PredefinedVariativeChip;

/// Draws the chips for a layout's placeholders: one kind for each variation, and no kind for two of them.
class PredefinedVariativeChipGenerationSystem final : public Core::BaseBehaviour,
                                                      public ILevelBuildStage,
                                                      public Core::IInjectable,
                                                      public Core::IInitable,
                                                      public Core::IDisposable {
public:
    LevelBuilderStageOrder GetStageOrder() const override
    {
        return LevelBuilderStageOrder::PredefinedVariativeChipGenerationSystem;
    }
    void Sync(Core::State& state) override;
    void OnLevelBuilt() override;

private:
    // What is kept of a variation: the number that its placeholders carry, and the chips that may
    // be drawn for them with their weights.
    struct ChipsVariation {
        int Id = 0;
        ChipWeights Weights;
    };
    // Defined in the source file, as only Sync needs it.
    class VariationItem;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    std::vector<Engine::Ref<PredefinedVariativeChip>> FindPlaceholders(int variationId) const;

    // Order matters: a chip drawn for one entry is no longer open to those after it.
    std::vector<ChipsVariation> _chipsVariations;

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<ILevelBuilder> _levelBuilder;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;
};

}
