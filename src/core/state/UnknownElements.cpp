/*
 * Keeps clones of skipped nodes in order under their container's path. Write-back clones them
 * again, so the store stays intact for further saves.
 */
#include "core/state/UnknownElements.h"

#include "core/state/nodes/ListNode.h"

namespace Morvane::Core {

void UnknownElements::Add(const std::string& path, const Node& element)
{
    _elements[path].push_back({ element.GetId(), element.Clone() });
}

void UnknownElements::WriteBack(const std::string& path, Node& container) const
{
    const auto* elements = _elements.Find(path);
    if (!elements)
        return;
    for (const auto& [id, saved] : *elements) {
        // A dictionary entry that is already there wins over the saved one.
        if (auto* list = dynamic_cast<ListNode*>(&container))
            list->AddNode(saved->Clone());
        else if (auto* dictionary = dynamic_cast<DictionaryNode*>(&container); dictionary && !dictionary->Contains(id))
            dictionary->SetNode(id, saved->Clone());
    }
}

}
