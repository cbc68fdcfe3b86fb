/*
 * Walks through a repeating cycle of steps and gives at each the chip configured for it, either a
 * fixed one or one from a special rule of the generation system. Sync fills the list of steps,
 * GetPeriod derives the length of the cycle from it, and ApplyRule moves one step on per call.
 * FindSpecialChips reports the fixed chips that have a tag in the view settings.
 */
#include "match3/rules/generation/BonusGeneratorGenerationRule.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/rules/generation/ChipTagViewSettings.h"
#include "match3/rules/generation/ChipWeights.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>
#include <ranges>

namespace Morvane::Match3 {

REGISTER_TYPE(BonusGeneratorGenerationRule);

// The stored form of a step. ItemId has two meanings: the place of a special rule if IsRule is
// set, otherwise the id by which the origin of a chip is found.
class BonusGeneratorGenerationRule::StepItem final : public Core::ISynchronizable {
public:
    void Sync(Core::State& state) override
    {
        state.Sync("IsRule", IsRule);
        state.Sync("Step", Step);
        state.Sync("ItemId", ItemId);
    }

    bool IsRule = false;
    int Step = 0;
    int ItemId = -1;
};

void BonusGeneratorGenerationRule::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_origins, _generationSystem);
    _chipTagViewSettings = container.ResolveOptional<ChipTagViewSettings>();
}

void BonusGeneratorGenerationRule::Sync(Core::State& state)
{
    std::vector<StepItem> items;
    for (const auto& each : _chipsGeneratedOnSteps) {
        auto& item = items.emplace_back();
        item.IsRule = each.RuleId >= 0;
        item.Step = each.Step;
        item.ItemId = each.RuleId;
    }
    state.Sync("chipsGeneratedOnSteps", items);
    // Steps that exist already are kept, so syncing again doesn't append the items a second time.
    if (!_chipsGeneratedOnSteps.empty())
        return; // the rule is only written
    for (const auto& item : items)
        _chipsGeneratedOnSteps.push_back(item.IsRule
                ? ChipGeneratedOnStep { item.Step, nullptr, item.ItemId }
                : ChipGeneratedOnStep { item.Step, FindChipOrigin(*_origins, item.ItemId), -1 });
}

int BonusGeneratorGenerationRule::GetPeriod() const
{
    // The highest step is the length of the cycle, so steps 2 and 5 make a cycle of 5. The result
    // is 0 for an empty list, and ApplyRule must return on that before it divides by it.
    int period = 0;
    for (const auto& each : _chipsGeneratedOnSteps)
        period = std::max(period, each.Step);
    return period;
}

/// The step counts also when it gives nothing.
ChipGenerationRuleBase::ChipTemplate BonusGeneratorGenerationRule::ApplyRule(
    CellComponent& cell, const ForbiddenChipTags& notAllowed)
{
    const int period = GetPeriod();
    if (_isReducedMatchesModeEnabled || period == 0)
        return nullptr;
    const int step = _currentStep;
    // Counts from 1 and wraps after the last step: with a period of 3, 1 becomes 2, 2 becomes 3,
    // and 3 becomes 1.
    _currentStep = _currentStep % period + 1;
    // Searched from the back, so the later of two entries for the same step wins.
    for (const auto& each : std::views::reverse(_chipsGeneratedOnSteps)) {
        if (each.Step != step)
            continue;
        // A step with a fixed chip has the id -1 and counts on getting no rule for it, which leads
        // to its own chip.
        const auto rule = _generationSystem->GetSpecialRule(each.RuleId);
        return rule ? rule->ApplyRule(cell, notAllowed) : each.Chip;
    }
    return nullptr;
}

void BonusGeneratorGenerationRule::FindSpecialChips(std::vector<ChipTemplate>& chips) const
{
    // Steps that refer to a rule have no chip and are passed over. The search covers what the list
    // held before the call too, so chips added by other rules aren't repeated.
    for (const auto& each : _chipsGeneratedOnSteps)
        if (each.Chip && _chipTagViewSettings && _chipTagViewSettings->FindTag(*each.Chip) &&
            std::ranges::find(chips, each.Chip) == chips.end())
            chips.push_back(each.Chip);
}

}
