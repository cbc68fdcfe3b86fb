/*
 * Breaks a cell into its corners and hands each to the brush at the place that CellCorners gives
 * for it. Neighbouring cells meet in the same places, where the brush joins or removes their
 * corners.
 */
#include "match3/presentation/BezelSystem.h"

#include "engine/TypeBuilder.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelTilemap.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BezelSystem);

void BezelSystem::Describe(Engine::TypeBuilder<BezelSystem>& type) { type.Field("_tilemaps", &BezelSystem::_tilemaps); }

void BezelSystem::Paint(const Brush& brush, Engine::Vector2Int cell, BezelTilemap& tilemap) const
{
    for (const auto& [corner, offset] : CellCorners)
        brush->Paint(tilemap, cell + offset, corner);
}

void BezelSystem::Erase(const Brush& brush, Engine::Vector2Int cell, BezelTilemap& tilemap) const
{
    for (const auto& [corner, offset] : CellCorners)
        brush->Erase(tilemap, cell + offset, corner);
}

void BezelSystem::OnDisabled()
{
    // Maps that callers passed in themselves keep their tiles unless they are listed here.
    for (const auto& [brush, tilemap] : _tilemaps)
        if (tilemap)
            tilemap->ClearAllTiles();
}

}
