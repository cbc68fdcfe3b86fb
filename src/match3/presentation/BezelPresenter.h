#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "engine/graphics/Picture.h"

#include <vector>

namespace Morvane::Match3 {

class GridSystem;
class LevelBuilder;

/// Frames the cells of the board. A piece of the frame stands on each point where four cells meet; which one, follows
/// from the cells around the point.
class BezelPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<BezelPresenter>& type);

private:
    /// At which corner of a cell the point lies.
    enum Corner { TopLeft = 1, TopRight = 2, BottomRight = 4, BottomLeft = 8 };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void Paint();
    /// The point is the lower left corner of the cell at the position.
    int GetCorners(Engine::Vector2Int point) const;
    void PaintPiece(Engine::Vector2Int point, int corners);

    std::vector<Engine::AssetRef<Engine::Picture>> _pieces; ///< for 1 to 15, the sums of corners

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<LevelBuilder> _levelBuilder;
};

}
