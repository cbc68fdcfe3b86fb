/*
 * Writes the generation rule that brings one kind of goal chip in among the others, with its
 * limits and the tag by which it is known.
 */
#include "match3/levels/sketch/IncomingSketch.h"

#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/sketch/SketchedLayout.h"
#include "match3/rules/generation/GenerationStage.h"

namespace Morvane::Match3 {

void IncomingSketch::Describe(Engine::TypeBuilder<IncomingSketch>& type)
{
    type.Field("atOnce", &IncomingSketch::AtOnce).Field("after", &IncomingSketch::After);
}

void IncomingSketch::DescribeRule(
    const SketchedLayout& layout, const BoardPieces::Template& chip, Core::DictionaryNode& rule) const
{
    rule.SetValue("Stage", int(GenerationStage::Generators));
    rule.SetValue("Name", chip->GetName());
    auto& object = layout.SetObject(rule.SetDictionary("ChipRule"), layout.GetPieces().GetPart("goal-chips"));
    object.SetValue("maxChipsToGenerate", AtOnce);
    object.SetValue("turnsToGenerateForSure", After);
    // The template must have a ChipTagsComponent with at least one tag of its own; the first one
    // is taken.
    object.SetValue("validationChipTag", (*chip->Get<ChipTagsComponent>()->GetOwnTags().begin())->GetName());
    // It is the only chip in the list, so its weight competes with no other.
    layout.SetWeights(object, "chipPrefabs", { { chip, 1 } });
}

}
