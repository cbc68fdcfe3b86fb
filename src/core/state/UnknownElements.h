#pragma once

#include "core/state/nodes/Node.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {

/// What a load had to skip because the content no longer knows it, kept for the next save.
class UnknownElements {
public:
    bool IsEmpty() const { return _elements.IsEmpty(); }
    void Clear() { _elements.Clear(); }

    /// `path` names the list or dictionary that holds the element.
    void Add(const std::string& path, const Node& element);
    /// Puts the elements of that path behind those that are there already.
    void WriteBack(const std::string& path, Node& container) const;

private:
    struct Element {
        std::string Id;
        std::unique_ptr<Node> Saved;
    };

    Engine::OrderedMap<std::string, std::vector<Element>> _elements;
};

}
