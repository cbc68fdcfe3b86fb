#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/BaseGridAnimatee.h"

namespace Morvane::Core {
class Instantiator;
}
namespace Morvane::Engine {
class SortingGroup;
}

namespace Morvane::Match3 {

class CellGravityPresenter;
class GridAnimator;
class GridPresentersSorter;

/// A cell's view: the tile behind the chip, in one of two shades by turns. The cell appears and goes with the board and
/// takes along what is in it, and it says where its chips are drawn.
class CellPresenter final : public BaseGridAnimatee, public ICellPresenter, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CellPresenter>& type);

    Engine::Ref<CellComponent> GetCell() const override { return _cell; }
    /// As if the player had tapped.
    void TapOnCell();
    /// Shows which way the cell's chips fall.
    void ShowGravity();
    /// Where the cell's chips are drawn until the push goes; the last push wins.
    Engine::SortingPush PushSorting(int layer, int order);

    GridAnimateePriority GetPriority() const override { return GridAnimateePriority::CellPresenter; }
    void SetupGridAnimatee() override;
    void PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end) override;
    void StopAllAnimations() override;
    float GetAnimationDuration(Core::SimpleAnimationType type) const override;

private:
    using Players = std::vector<Engine::Ref<Core::ISimpleAnimationPlayer>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnDestroyed() override;

    /// Of the cell and of everything in it that is switched on, also while the cell itself is not.
    Players CollectPlayers() const;
    Engine::Routine Animate(Core::SimpleAnimationType type, Players players, ViewHold end);
    void InitSortingLayer();

    Engine::Ref<CellComponent> _cell;
    Engine::Ref<Engine::SceneObject> _evenTile;
    Engine::Ref<Engine::SceneObject> _oddTile;
    Engine::Ref<Engine::SortingGroup> _chipParentSortingGroup;
    Engine::Ref<CellGravityPresenter> _gravityPresenter; ///< template; most boards don't need any

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridAnimator> _gridAnimator;
    Engine::Ref<GridPresentersSorter> _gridPresentersSorter;
    bool _isSortingLayerInitialized = false;
    Engine::RoutineHandle _animation;
    Engine::Ref<CellGravityPresenter> _shownGravity;
};

}
