#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/Vector.h"

#include <map>
#include <utility>

namespace Morvane::Engine {
class SpriteRenderer;
}

namespace Morvane::Match3 {

class ViewDetachedMaterialProvider;
struct BezelTile;

/// Shows the pieces of a frame, each at the lower left corner of the cell that it is counted by. The object lies where
/// the grid does. Nothing can be seen while the component is off.
class BezelTilemap final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BezelTilemap>& type);

    /// None where nothing stands.
    const BezelTile* GetTile(Engine::Vector2Int position) const;
    /// None clears the place.
    void SetTile(Engine::Vector2Int position, const BezelTile* tile);
    void ClearAllTiles();

    void SetTileAlpha(Engine::Vector2Int position, float alpha);
    /// Of all tiles.
    void SetAlpha(float alpha);
    /// One more piece at the place, which belongs to the caller.
    Engine::SpriteRenderer& AddPiece(Engine::Vector2Int position, const BezelTile& tile) const;

    /// Before a place changes, with what stands there and what will.
    Engine::Event<Engine::Vector2Int, const BezelTile*, const BezelTile*> TileChanging;

private:
    void OnEnabled() override { SetVisible(true); }
    void OnDisabled() override { SetVisible(false); }
    void SetVisible(bool isVisible) const;

    struct Place {
        const BezelTile* Tile = nullptr;
        Engine::Ref<Engine::SpriteRenderer> Renderer;
    };

    Engine::Ref<Engine::SpriteRenderer> CreateRenderer(Engine::Vector2Int position) const;

    int _sortingLayer = 0;
    int _sortingOrder = 0;
    Engine::Ref<ViewDetachedMaterialProvider> _clipping; ///< cuts the frames of other zones off

    std::map<std::pair<int, int>, Place> _places; ///< by x and y
};

}
