#pragma once

#include "core/state/items/CountedItem.h"

#include <vector>

namespace Morvane::Core {

/// Lists every counted item of the game.
class CountedItemContainer final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<CountedItemContainer>& type);

    const std::vector<Engine::AssetRef<CountedItem>>& GetAssets() const { return _objects; }

private:
    std::vector<Engine::AssetRef<CountedItem>> _objects;
};

}
