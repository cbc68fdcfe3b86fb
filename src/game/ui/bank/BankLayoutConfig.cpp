/*
 * Binds the layout's numbers and pack entries to field names and answers two lookups on them.
 * GetPreferredSquare gives the room meant for one pack type, and FindItem gives the template and
 * scroll range of one pack.
 */
#include "game/ui/bank/BankLayoutConfig.h"

#include "core/state/items/ProductPack.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(BankLayoutConfig);

void BankLayoutConfig::PacksPrefabsItem::Describe(Engine::TypeBuilder<PacksPrefabsItem>& type)
{
    type.Field("productPack", &PacksPrefabsItem::ProductPack)
        .Field("prefab", &PacksPrefabsItem::Prefab)
        .Field("scrollRatio", &PacksPrefabsItem::ScrollRatio);
}

void BankLayoutConfig::Describe(Engine::TypeBuilder<BankLayoutConfig>& type)
{
    type.Field("_fullSquare", &BankLayoutConfig::_fullSquare)
        .Field("_bigPacksPreferredSquare", &BankLayoutConfig::_bigPacksPreferredSquare)
        .Field("_mediumPacksPreferredSquare", &BankLayoutConfig::_mediumPacksPreferredSquare)
        .Field("_smallPacksPreferredSquare", &BankLayoutConfig::_smallPacksPreferredSquare)
        .Field("_packsPrefabsItems", &BankLayoutConfig::_packsPrefabsItems);
}

int BankLayoutConfig::GetPreferredSquare(PackType type) const
{
    switch (type) {
    case PackType::Big:
        return _bigPacksPreferredSquare;
    case PackType::Medium:
        return _mediumPacksPreferredSquare;
    case PackType::Small:
        return _smallPacksPreferredSquare;
    }
    // Reached only by a value that is none of the enumerators. A result of 0 leaves such a type no
    // room.
    return 0;
}

const BankLayoutConfig::PacksPrefabsItem* BankLayoutConfig::FindItem(const Core::ProductPack& pack) const
{
    // Compares the address of the pack, not its contents. If a pack is listed twice, the first
    // entry wins.
    const auto found =
        std::ranges::find_if(_packsPrefabsItems, [&](const auto& item) { return item.ProductPack == &pack; });
    // Points into _packsPrefabsItems, so the result is valid only as long as that vector is
    // unchanged.
    return found == _packsPrefabsItems.end() ? nullptr : &*found;
}

}
