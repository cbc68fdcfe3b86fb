#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/Ref.h"
#include "engine/Vector.h"

#include <vector>

namespace Morvane::Core {
class ProductPack;
}

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Game {

/// How the bank's packs look, and how many of them there is room for.
class BankLayoutConfig final : public Core::BaseScriptableObject {
public:
    /// The value is the room that such a pack takes.
    enum class PackType { Small = 1, Medium = 2, Big = 4 };

    struct PacksPrefabsItem {
        static void Describe(Engine::TypeBuilder<PacksPrefabsItem>& type);

        Engine::AssetRef<Core::ProductPack> ProductPack;
        Engine::Ref<Engine::SceneObject> Prefab;
        /// Between these positions of the scroll view the whole pack can be seen.
        Engine::Vector2 ScrollRatio { 0, 1 };
    };

    static void Describe(Engine::TypeBuilder<BankLayoutConfig>& type);

    int GetFullSquare() const { return _fullSquare; }
    int GetPreferredSquare(PackType type) const;
    /// None for a pack without a look.
    const PacksPrefabsItem* FindItem(const Core::ProductPack& pack) const;

private:
    int _fullSquare = 0;
    int _bigPacksPreferredSquare = 0;
    int _mediumPacksPreferredSquare = 0;
    int _smallPacksPreferredSquare = 0;
    std::vector<PacksPrefabsItem> _packsPrefabsItems;
};

}
