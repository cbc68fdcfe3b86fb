#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

#include <map>
#include <utility>

namespace Morvane::Match3 {

class BezelTilemap;
struct BezelTile;

/// Lets the pieces of the frame beside it fade when they change: a larger one comes over the old, and what a smaller
/// one has lost fades away. What is new where nothing was stands there at once.
class TilemapFader final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TilemapFader>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override { _changes.clear(); }
    void OnLateUpdate() override;

    void OnTileChanging(Engine::Vector2Int position, const BezelTile* previous);
    void Fade(Engine::Vector2Int position, const BezelTile& previous);

    float _debrisFadingTime = 0.25f;

    Engine::Ref<BezelTilemap> _tilemap;
    std::map<std::pair<int, int>, const BezelTile*> _changes; ///< of this frame, with what stood there before
};

}
