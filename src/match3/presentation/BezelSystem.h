#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/Vector.h"

namespace Morvane::Match3 {

class BezelBrush;
class BezelTilemap;

/// Draws frames around any set of cells. Neighbouring cells share one frame, in whichever order they are painted.
class BezelSystem final : public Core::BaseBehaviour {
public:
    using Brush = Engine::AssetRef<BezelBrush>;

    static void Describe(Engine::TypeBuilder<BezelSystem>& type);

    /// On the brush's own map.
    void Paint(const Brush& brush, Engine::Vector2Int cell) const { Paint(brush, cell, *GetTilemap(brush)); }
    void Erase(const Brush& brush, Engine::Vector2Int cell) const { Erase(brush, cell, *GetTilemap(brush)); }
    void Paint(const Brush& brush, Engine::Vector2Int cell, BezelTilemap& tilemap) const;
    void Erase(const Brush& brush, Engine::Vector2Int cell, BezelTilemap& tilemap) const;

    Engine::Ref<BezelTilemap> GetTilemap(const Brush& brush) const { return _tilemaps.GetOrDefault(brush); }

private:
    void OnDisabled() override;

    Core::KeyValueList<Brush, Engine::Ref<BezelTilemap>> _tilemaps;
};

}
