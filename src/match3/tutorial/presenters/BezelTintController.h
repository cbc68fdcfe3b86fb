#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Asset.h"
#include "engine/Vector.h"

#include <map>
#include <utility>
#include <vector>

namespace Morvane::Match3 {

class BezelBrush;
class BezelSystem;
class GridSystem;

/// Dims all that the window shows except for the cells that somebody wants highlighted. Without any, or without a
/// brush, nothing is dimmed.
class BezelTintController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    using Cells = std::vector<Engine::Vector2Int>;

    static void Describe(Engine::TypeBuilder<BezelTintController>& type);

    /// Highlights may overlap: a cell stays bright as long as one of them holds it.
    Core::Token HighlightCells(const Cells& cells);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLateUpdate() override;

    void Withdraw(const Cells& cells);
    /// Changes with the window, and a frame later with the camera that is fitted to it.
    static uint32_t GetViewVersion();
    void Clear() const;
    /// One cell more than can be seen on each side.
    void Fill();

    Engine::AssetRef<BezelBrush> _brush; ///< the bezel system knows its map

    Engine::Ref<BezelSystem> _bezelSystem;
    Engine::Ref<GridSystem> _gridSystem;

    std::map<std::pair<int, int>, int> _holders; ///< of each highlighted cell, by x and y
    uint32_t _viewVersion = 0; ///< for which it was filled
};

}
