/*
 * Writes the generation rule by which a dispenser gives its special chips at evenly spaced steps,
 * in the order of its letters.
 */
#include "match3/levels/sketch/DispenserSketch.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/SketchedLayout.h"

#include <fmt/format.h>

namespace Morvane::Match3 {

void DispenserSketch::Describe(Engine::TypeBuilder<DispenserSketch>& type)
{
    type.Field("chips", &DispenserSketch::Chips).Field("every", &DispenserSketch::Every);
}

void DispenserSketch::DescribeRule(const SketchedLayout& layout, Core::DictionaryNode& rule) const
{
    const auto& pieces = layout.GetPieces();
    rule.SetValue("Stage", 2);
    rule.SetValue("Name", std::string("Special chips"));
    auto& object = layout.SetObject(rule.SetDictionary("ChipRule"), pieces.GetPart("special-chips"));
    auto& steps = object.SetList("chipsGeneratedOnSteps");
    for (const char letter : Chips) {
        const auto* chip = pieces.GetSpecialChips().Find(std::string(1, letter));
        if (!chip)
            throw Engine::FormatError(fmt::format("A dispenser can't give '{}'", letter));
        auto& step = steps.AddDictionary();
        step.SetValue("IsRule", false);
        // The count already includes the entry added just above, so with Every = 6 the first chip
        // gets step 6 and the second 12. Counted before adding, the first would get 0.
        step.SetValue("Step", Every * steps.GetCount());
        step.SetValue("ItemId", layout.GetId(*chip));
    }
}

}
