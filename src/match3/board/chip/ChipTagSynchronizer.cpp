/*
 * Writes chip tags as asset names and turns names back into tags by searching the container. The
 * overloads for lists call the ones for a single tag on each item, so both forms share the same
 * lookup and the same error. Writing does not consult the container, so a tag must be listed there
 * to be read back.
 */
#include "match3/board/chip/ChipTagSynchronizer.h"

#include "core/state/synchronizers/NodeCasts.h"
#include "core/util/ListUtils.h"
#include "engine/Error.h"

#include <algorithm>

namespace Morvane::Match3 {

std::unique_ptr<Core::Node> ChipTagSynchronizer::Serialize(const ChipTagSet::Tag& tag)
{
    return std::make_unique<Core::ValueNode<std::string>>(tag->GetName());
}

void ChipTagSynchronizer::Deserialize(const Core::Node& node, ChipTagSet::Tag& tag)
{
    const auto name = Core::CastValue<std::string>(node);
    // The first tag with the name wins, so names have to be unique within the container.
    const auto found = std::ranges::find_if(
        _container->GetTags(), [&name](const ChipTagSet::Tag& each) { return each->GetName() == name; });
    if (found == _container->GetTags().end())
        throw Engine::InvalidOperationError("Can't deserialize ChipTagSet. Didn't find chip tag '" + name + "'.");
    tag = *found;
}

std::unique_ptr<Core::Node> ChipTagSynchronizer::Serialize(const Tags& tags)
{
    auto node = std::make_unique<Core::DictionaryNode>();
    auto& list = node->SetList("ChipTags");
    for (const auto& tag : tags)
        list.AddNode(Serialize(tag));
    return node;
}

void ChipTagSynchronizer::Deserialize(const Core::Node& node, Tags& tags)
{
    // Reads into a local list and hands it over at the end, so an unknown name throws before the
    // caller's tags are touched.
    Tags read;
    for (const auto& item : Core::CastDictionary(node).GetList("ChipTags")) {
        ChipTagSet::Tag tag;
        Deserialize(*item, tag);
        Core::ListUtils::AddUnique(read, tag);
    }
    tags = std::move(read);
}

}
