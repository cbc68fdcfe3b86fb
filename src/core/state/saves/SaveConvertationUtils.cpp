/*
 * Walks dotted paths through the save trees for converters that move nodes.
 */
#include "core/state/saves/SaveConvertationUtils.h"

#include "engine/Log.h"
#include "engine/content/EnumNames.h"

namespace Morvane::Core {

void SaveConvertationUtils::MoveNode(const SaveTrees& trees, ModifiedGroups& modified, Place from, Place to)
{
    ConvertNode<Node>(trees, modified, from, to, [](std::unique_ptr<Node> node) { return node; });
}

DictionaryNode* SaveConvertationUtils::FindParent(const SaveTrees& trees, Place place, Missing missing)
{
    const auto* root = trees.Find(place.Group);
    DictionaryNode* parent = root ? root->get() : nullptr;
    // The last part is left to the caller: "A.B.C" leads through A to B and gives B, while "C"
    // gives the root itself.
    for (size_t end; parent && (end = place.Path.find('.')) != place.Path.npos; place.Path.remove_prefix(end + 1)) {
        const auto id = place.Path.substr(0, end);
        auto* child = parent->FindNode<DictionaryNode>(id);
        // When a missing dictionary is accepted, the walk ends with null and leaves the tree
        // unchanged; otherwise it is created on the way.
        parent = child || missing == Missing::Accepted ? child : &parent->SetDictionary(id);
    }
    return parent;
}

DictionaryNode* SaveConvertationUtils::FindTarget(const SaveTrees& trees, Place to)
{
    DictionaryNode* target = FindParent(trees, to, Missing::Created);
    if (!target)
        Engine::Log::Error("The saves have no group " + Engine::GetEnumName(to.Group) + " to move a node to.");
    return target;
}

}
