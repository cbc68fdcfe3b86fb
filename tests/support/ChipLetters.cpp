#include "support/ChipLetters.h"

#include "core/util/KeyValueList.h"
#include "engine/content/AssetStore.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "support/Board.h"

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

std::optional<int> ChipLetters::FindOrigin(char letter)
{
    using Origins = Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>>;
    const auto factory = Engine::AssetStore::Current().Load<LevelBuilderOriginsFactory>("match3/origins");
    for (const auto& [id, origin] : GetField<Origins>(*factory, "_originsDictionary"))
        if (const auto chip = origin ? origin->Get<ChipComponent>() : nullptr; chip && Get(*chip) == letter)
            return id;
    return std::nullopt;
}

}
