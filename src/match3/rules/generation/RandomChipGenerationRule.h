#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "match3/rules/generation/ChipGenerationRuleBase.h"
#include "match3/rules/generation/ChipWeights.h"

namespace Morvane::Match3 {

/// A choice among chips by their weights.
class RandomChipGenerationRule final : public ChipGenerationRuleBase, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<RandomChipGenerationRule>& type);

    ChipTemplate ApplyRule(CellComponent& cell, const ForbiddenChipTags& notAllowed) override;
    /// Chips without weight join in fully: with more kinds there are fewer matches.
    void EnableReducedMatchesMode() override;

    void Sync(Core::State& state) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    ChipWeights _chipWeights;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;
};

}
