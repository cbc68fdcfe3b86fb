/*
 * Translates between chips and the letters that draw them, using the templates in BoardPieces. Get
 * goes from a chip to its letter by comparing tags, and FindOrigin from a letter to a template.
 */
#include "support/ChipLetters.h"

#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/sketch/BoardPieces.h"
#include "match3/rules/generation/PredefinedVariativeChip.h"

#include <algorithm>
#include <cctype>

namespace Morvane::Match3 {

static bool IsMadeFrom(const BoardPieces::Template& origin, const ChipComponent& chip)
{
    // Tags are compared in order, and both lists must have the same length.
    return std::ranges::equal(origin->Get<ChipComponent>()->GetTags().GetOwnTags(), chip.GetTags().GetOwnTags());
}

char ChipLetters::Get(const ChipComponent& chip)
{
    const auto& pieces = BoardPieces::Get();
    // The first match wins: plain chips, then special ones, then blockers, which get their kind's
    // first letter in lower case.
    for (const auto* chips : { &pieces.GetChips(), &pieces.GetSpecialChips() })
        for (const auto& [letter, origin] : *chips)
            if (IsMadeFrom(origin, chip))
                return letter.front();
    for (const auto& [kind, blocker] : pieces.GetBlockers())
        if (IsMadeFrom(blocker.Chip, chip))
            return char(std::tolower(kind.front()));
    return Unknown;
}

Engine::Ref<Engine::SceneObject> ChipLetters::FindOrigin(char letter)
{
    const auto& pieces = BoardPieces::Get();
    // Templates with a PredefinedVariativeChip are passed over, and blockers aren't searched, so
    // both give null.
    for (const auto* chips : { &pieces.GetChips(), &pieces.GetSpecialChips() })
        if (const auto* origin = chips->Find({ letter }); origin && !(*origin)->Get<PredefinedVariativeChip>())
            return *origin;
    return nullptr;
}

}
