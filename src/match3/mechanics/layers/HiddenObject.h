#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Quaternion.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/mechanics/layers/IPlaceable.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;
class GridSystem;
class HiddenObjectProvider;
class ImpactSystem;
class LevelStartNotifier;
class UnderlayComponentProvider;

/// Lies below underlays. When the last one above it has gone, it hits the chips that still stand on it, and is free.
class HiddenObject final : public Core::BaseBehaviour,
                           public ILevelComponentSynchronizable,
                           public IPlaceable,
                           public Core::IInjectable,
                           public Core::IDisposable {
public:
    using Cells = std::vector<Engine::Ref<CellComponent>>;

    static void Describe(Engine::TypeBuilder<HiddenObject>& type);

    Cells GetCells() const;
    /// Those that an underlay still covers.
    Cells GetCellsToRelease() const;

    /// It leaves the board when everybody has let go.
    Engine::Event<HiddenObject&, Core::Hold&> Released;

    Engine::RectInt GetBounds() const override;
    void Place(Engine::Vector2Int gridPosition) override;
    void Rotate() override;

    // The level's layout
    std::string GetUniqueName() const override { return "HiddenObject"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    /// Everything has found its place by now.
    void OnStart() override;

    void OnUnderlayDestroyed();
    void BeginReleasing() { Start(Release()); }
    Engine::Routine Release();
    void OnReleased();

    int _releasingImpact = -1;
    ImpactTypeRef _releasingImpactType;
    int _width = 1;
    int _height = 1;
    Engine::Quaternion _rotation; ///< of the other orientation
    Engine::AssetRef<CellProcessType> _hiddenObjectCellProcessType;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<HiddenObjectProvider> _provider;
    Engine::Ref<UnderlayComponentProvider> _underlays;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
    Engine::Ref<Core::Instantiator> _instantiator;

    Engine::Vector2Int _gridPosition;
    bool _isRotated = false;
    int _awaitedUnderlaysCount = 0;
};

}
