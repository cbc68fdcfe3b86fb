#pragma once

#include "core/state/State.h"

#include <memory>

namespace Morvane::Core {

/// Writes everything into a new save tree: take it from `GetRoot`.
class SerializationState final : public State {
public:
    /// What an earlier load had to skip is written too.
    explicit SerializationState(UnknownElements* unknown = nullptr)
        : SerializationState(std::make_unique<DictionaryNode>("root"), unknown)
    {
    }

private:
    SerializationState(std::unique_ptr<DictionaryNode> tree, UnknownElements* unknown)
        : State(*tree, SaveTreeCursor::Direction::Writing, unknown)
        , _tree(std::move(tree))
    {
    }

    std::unique_ptr<DictionaryNode> _tree;
};

}
