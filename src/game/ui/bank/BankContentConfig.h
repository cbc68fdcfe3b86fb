/*
 * Holds the list of packs that one bank configuration offers and hands it out read-only.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"

#include <vector>

namespace Morvane::Core {
class ProductPack;
}

namespace Morvane::Game {

/// What the bank sells.
class BankContentConfig final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<BankContentConfig>& type);

    const std::vector<Engine::AssetRef<Core::ProductPack>>& GetPacks() const { return _packs; }

private:
    // The order counts: packs of the same type and equal priority are chosen in this order.
    std::vector<Engine::AssetRef<Core::ProductPack>> _packs;
};

}
