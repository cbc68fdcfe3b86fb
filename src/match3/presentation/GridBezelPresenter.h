/*
 * Declares a level build stage that has no state of its own to restore: Sync is empty, and the
 * work is done in OnLevelBuilt from the cells that the grid then holds.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "match3/levels/ILevelBuildStage.h"

namespace Morvane::Match3 {

class BezelBrush;
class BezelSystem;
class GridSystem;
class ILevelBuilder;

/// Frames the cells of the board.
class GridBezelPresenter final : public Core::BaseBehaviour,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::IDisposable,
                                 public ILevelBuildStage {
public:
    static void Describe(Engine::TypeBuilder<GridBezelPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::GridBezelPresenter; }
    /// The frame follows from the cells; layouts say nothing about it.
    void Sync(Core::State&) override { }
    void OnLevelBuilt() override;

    // Set in content through Describe; one brush serves all cells.
    Engine::AssetRef<BezelBrush> _brush;

    // These references are filled in InjectDependencies; Init uses the builder without a check, so
    // it must not run earlier.
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<BezelSystem> _bezelSystem;
    Engine::Ref<ILevelBuilder> _levelBuilder;
};

}
