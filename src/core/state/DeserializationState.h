#pragma once

#include "core/state/State.h"

namespace Morvane::Core {

/// Reads everything from a loaded save tree, which stays as it is and must outlive the state.
class DeserializationState final : public State {
public:
    /// Elements that the content no longer knows are kept in `unknown`.
    explicit DeserializationState(DictionaryNode& root, UnknownElements* unknown = nullptr)
        : State(root, SaveTreeCursor::Direction::Reading, unknown)
    {
    }
};

}
