#include "support/ChipLetters.h"

#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/sketch/BoardPieces.h"

#include <array>
#include <string_view>
#include <utility>

namespace Morvane::Match3 {

namespace {

    /// By the name of the chip's tag.
    constexpr std::array<std::pair<std::string_view, char>, 10> LettersByTag { {
        { "Red", 'R' },
        { "Green", 'G' },
        { "Blue", 'B' },
        { "Yellow", 'Y' },
        { "Purple", 'P' },
        { "LineBreakerHorizontal", '-' },
        { "LineBreakerVertical", '|' },
        { "Bomb", '*' },
        { "Firework", '^' },
        { "Rainbow", '@' },
    } };

}

char ChipLetters::Get(const ChipComponent& chip)
{
    for (const auto& tag : chip.GetTags().GetOwnTags())
        for (const auto& [name, letter] : LettersByTag)
            if (tag->GetName() == name)
                return letter;
    return Unknown;
}

Engine::Ref<Engine::SceneObject> ChipLetters::FindOrigin(char letter)
{
    const auto& pieces = BoardPieces::Get();
    for (const auto& chips : { pieces.GetChips(), pieces.GetSpecialChips() })
        for (const auto& [name, origin] : chips)
            if (const auto chip = origin->Get<ChipComponent>(); chip && Get(*chip) == letter)
                return origin;
    return nullptr;
}

}
