/*
 * Keeps the list of patterns and gives the result of the first one that fits; those that are too
 * small are removed on loading.
 */
#include "match3/rules/matching/MatchingRulesMatch3.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MatchingRulesMatch3);

void MatchingRulesMatch3::Describe(Engine::TypeBuilder<MatchingRulesMatch3>& type)
{
    type.Field("_matchingPatterns", &MatchingRulesMatch3::_matchingPatterns);
}

/// The search passes over all chips without two others beside them.
void MatchingRulesMatch3::OnLoaded()
{
    // A _requiredLineLength of 2, for instance, is logged and dropped here; the other patterns
    // keep their order.
    std::erase_if(_matchingPatterns, [](const auto& pattern) {
        const bool isTooSmall = pattern->GetLeastChips() < 3;
        if (isTooSmall)
            Engine::Log::Error("A match needs lines of at least three chips; the pattern is left out", pattern.Get());
        return isTooSmall;
    });
}

std::optional<FoundMatch> MatchingRulesMatch3::FindPattern(const MatchField& field, const ColorCross& cross) const
{
    // The order of the list decides, not GetExecutionPriority: once a pattern gives positions, the
    // later ones are not asked.
    for (const auto& pattern : _matchingPatterns)
        if (auto positions = pattern->FindMatch(field, cross); !positions.empty())
            return FoundMatch { pattern.Get(), std::move(positions) };
    return {};
}

}
