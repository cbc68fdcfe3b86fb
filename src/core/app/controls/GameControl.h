#pragma once

#include "core/app/BaseScriptableObject.h"

#include <vector>

namespace Morvane::Core {

class GameControl;
using GameControlRef = Engine::AssetRef<GameControl>;

/// One thing that can be locked: a button, an input, an activity. What is said of a control holds for its children too.
class GameControl final : public BaseScriptableObject {
public:
    enum class State { Locked = 0, Unlocked = 1 };

    static void Describe(Engine::TypeBuilder<GameControl>& type);

    const std::vector<GameControlRef>& GetChildren() const { return _children; }
    /// At any depth; a control does not contain itself.
    bool Contains(const GameControl& control) const;

private:
    std::vector<GameControlRef> _children;
};

}
