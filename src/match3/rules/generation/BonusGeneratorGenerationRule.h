#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "match3/rules/generation/ChipGenerationRuleBase.h"

namespace Morvane::Match3 {

class ChipTagViewSettings;
class GenerationSystem;
class LevelBuilderOriginsFactory;

/// Gives certain chips at certain steps of a cycle, and nothing at the others.
class BonusGeneratorGenerationRule final : public ChipGenerationRuleBase, public Core::IInjectable {
public:
    ChipTemplate ApplyRule(CellComponent& cell, const ForbiddenChipTags& notAllowed) override;
    void EnableReducedMatchesMode() override { _isReducedMatchesModeEnabled = true; }
    void FindSpecialChips(std::vector<ChipTemplate>& chips) const override;

    void Sync(Core::State& state) override;

private:
    struct ChipGeneratedOnStep {
        int Step = 0;
        ChipTemplate Chip;
        int RuleId = -1; ///< place in the list of special rules; for a step without a chip of its own
    };
    class StepItem;

    void InjectDependencies(Core::DependencyContainer& container) override;

    int GetPeriod() const;

    std::vector<ChipGeneratedOnStep> _chipsGeneratedOnSteps;
    int _currentStep = 1;
    bool _isReducedMatchesModeEnabled = false;

    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;
    Engine::AssetRef<ChipTagViewSettings> _chipTagViewSettings;
    Engine::Ref<GenerationSystem> _generationSystem;
};

}
