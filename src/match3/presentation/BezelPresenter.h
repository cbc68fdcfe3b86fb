#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "engine/graphics/Picture.h"
#include "match3/levels/ILevelBuildStage.h"

#include <vector>

namespace Morvane::Match3 {

class GridSystem;
class ILevelBuilder;

/// Frames the cells of the board. A piece of the frame stands on each point where four cells meet; which one, follows
/// from the cells around the point.
class BezelPresenter final : public Core::BaseBehaviour,
                             public Core::IInjectable,
                             public Core::IInitable,
                             public Core::IDisposable,
                             public ILevelBuildStage {
public:
    static void Describe(Engine::TypeBuilder<BezelPresenter>& type);

private:
    /// At which corner of a cell the point lies.
    enum Corner { TopLeft = 1, TopRight = 2, BottomRight = 4, BottomLeft = 8 };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::GridBezelPresenter; }
    /// The frame follows from the cells; layouts say nothing about it.
    void Sync(Core::State&) override { }
    void OnLevelBuilt() override;

    /// The point is the lower left corner of the cell at the position.
    int GetCorners(Engine::Vector2Int point) const;
    void PaintPiece(Engine::Vector2Int point, int corners);

    std::vector<Engine::AssetRef<Engine::Picture>> _pieces; ///< for 1 to 15, the sums of corners

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<ILevelBuilder> _levelBuilder;
};

}
