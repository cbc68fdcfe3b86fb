/*
 * Paints and erases by changing the set of corners at a place and looking up the piece for the
 * result. The tile already on the map is the only record of which corners are drawn there, so the
 * brush itself keeps no state. If it has no piece for a set, the place is emptied.
 */
#include "match3/presentation/BezelBrush.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "match3/presentation/BezelTilemap.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(BezelBrush);

void BezelTile::Describe(Engine::TypeBuilder<BezelTile>& type)
{
    type.Field("_cornerType", &BezelTile::CornerType)
        .Field("_defaultSprite", &BezelTile::DefaultSprite)
        .Field("_additionalSprites", &BezelTile::AdditionalSprites);
}

/// Without a choice it draws nothing: the same dice place the bells.
const Engine::AssetRef<Engine::Picture>& BezelTile::ChooseSprite() const
{
    if (AdditionalSprites.empty())
        return DefaultSprite;
    // An index past the additional sprites means the default one: with two of them, 0 and 1 choose
    // these and 2 the default.
    const auto chosen = size_t(Engine::Random::Range(0, int(AdditionalSprites.size()) + 1));
    return chosen < AdditionalSprites.size() ? AdditionalSprites[chosen] : DefaultSprite;
}

void BezelBrush::Describe(Engine::TypeBuilder<BezelBrush>& type) { type.Field("_tiles", &BezelBrush::_tiles); }

const BezelTile* BezelBrush::FindTile(CellCornerType corners) const
{
    const auto found =
        std::ranges::find(_tiles, corners, [](const BezelTile& tile) { return ResetUnusedBits(tile.CornerType); });
    return found == _tiles.end() ? nullptr : &*found;
}

void BezelBrush::Paint(BezelTilemap& tilemap, Engine::Vector2Int position, CellCornerType corners) const
{
    // Corners build up one call at a time, so a brush also needs pieces for the sets in between;
    // an emptied place forgets its corners.
    if (const auto* tile = tilemap.GetTile(position))
        corners = corners | ResetUnusedBits(tile->CornerType);
    tilemap.SetTile(position, FindTile(corners));
}

void BezelBrush::Erase(BezelTilemap& tilemap, Engine::Vector2Int position, CellCornerType corners) const
{
    // A place without a tile has nothing to erase.
    if (const auto* tile = tilemap.GetTile(position))
        tilemap.SetTile(position, FindTile(ResetUnusedBits(tile->CornerType) & ~corners));
}

}
