#include "match3/levels/sketch/DispenserSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"

#include <fmt/format.h>

#include <string_view>
#include <vector>

namespace Morvane::Match3 {

namespace {

    constexpr int BonusRuleOrigin = 51;
    constexpr int FirstSpecialChipOrigin = 20;
    constexpr std::string_view SpecialChipLetters = "-|*^@";

}

void DispenserSketch::Describe(Engine::TypeBuilder<DispenserSketch>& type)
{
    type.Field("chips", &DispenserSketch::Chips).Field("every", &DispenserSketch::Every);
}

std::string DispenserSketch::DescribeRule() const
{
    std::vector<std::string> steps;
    for (const char letter : Chips) {
        const auto chip = SpecialChipLetters.find(letter);
        if (chip == SpecialChipLetters.npos)
            throw Engine::FormatError(fmt::format("A dispenser can't give '{}'", letter));
        steps.push_back(fmt::format(R"({{ "IsRule": false, "Step": {}, "ItemId": {} }})", Every * int(steps.size() + 1),
            FirstSpecialChipOrigin + int(chip)));
    }
    return fmt::format(R"({{ "Stage": 2, "Name": "Special chips",
        "ChipRule": {{ "Factory": {}, "Object": {{ "chipsGeneratedOnSteps": [ {} ] }} }} }})",
        BonusRuleOrigin, fmt::join(steps, ", "));
}

}
