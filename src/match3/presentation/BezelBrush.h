#pragma once

#include "engine/Asset.h"
#include "engine/graphics/Picture.h"
#include "match3/presentation/CellCornerType.h"

#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class BezelTilemap;

/// The piece of a frame for one set of corners.
struct BezelTile {
    static void Describe(Engine::TypeBuilder<BezelTile>& type);

    /// One of its pictures, by chance.
    const Engine::AssetRef<Engine::Picture>& ChooseSprite() const;

    CellCornerType CornerType {};
    Engine::AssetRef<Engine::Picture> DefaultSprite;
    std::vector<Engine::AssetRef<Engine::Picture>> AdditionalSprites;
};

/// The look of a frame. It draws whatever corners it has a piece for, and leaves other places empty.
class BezelBrush final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<BezelBrush>& type);

    /// Adds the corners to those that the place has already, whichever brush drew them.
    void Paint(BezelTilemap& tilemap, Engine::Vector2Int position, CellCornerType corners) const;
    void Erase(BezelTilemap& tilemap, Engine::Vector2Int position, CellCornerType corners) const;

private:
    const BezelTile* FindTile(CellCornerType corners) const;

    std::vector<BezelTile> _tiles;
};

}
