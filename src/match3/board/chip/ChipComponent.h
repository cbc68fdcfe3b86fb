#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Vector.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipImpacts.h"
#include "match3/board/chip/ChipMovement.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;
class ChipComponentSettings;
class ChipStatusController;
class ChipTagsComponent;
class FieldStabilizationSystem;
class GridSystem;
class IChipPresenter;
class IChipViewParent;
class ImpactSystem;

enum class ChipRemoval { Raising, Silent };

/// One chip: its kind, the cell and the container that hold it, the chip nested in it, and its view. It belongs to
/// its new cell as soon as a move is decided; the view travels afterwards.
class ChipComponent final : public Core::BaseBehaviour,
                            public ILevelComponentSynchronizable,
                            public IFieldDestabilizer,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipComponent>& type);

    ChipMovement Movement { *this };
    ChipImpacts Impacts { *this };

    // Kind; also for templates, which never wake
    const ChipComponentSettings& GetSettings() const { return *_settings; }
    ChipTagsComponent& GetTags() const { return _tags ? *_tags : FindTags(); }
    HealthController& GetHealthController() const { return _health ? *_health : FindHealth(); }
    ChipStatusController& GetStatus() const { return _status ? *_status : FindStatus(); }
    /// By its kind and its status.
    bool CanFall() const;

    // Place
    /// The cell it is in, directly or nested; none off the board.
    Engine::Ref<CellComponent> GetCell() const { return _cell; }
    /// The cell whose own container holds it; none while nested or off the board.
    Engine::Ref<CellComponent> GetContainerCell() const { return _containerCell; }
    Engine::Ref<ChipContainerComponent> GetParentContainer() const { return _parentContainer; }
    Engine::Ref<ChipComponent> GetParentChip() const;
    /// The container inside this chip; none in kinds that cannot hold another.
    Engine::Ref<ChipContainerComponent> GetContainer() const { return _childContainer; }
    Engine::Ref<ChipComponent> GetChild() const { return _childContainer ? _childContainer->GetChip() : nullptr; }
    ChipComponent& FindRootChip();
    /// Every container around it shows it.
    bool IsVisible() const;
    bool IsChildVisible() const { return _childContainer && _childContainer->IsContainingChipVisible(); }

    Engine::Event<ChipComponent&, Engine::Ref<CellComponent> /*previous*/> CellChanged;
    Engine::Event<Engine::Ref<CellComponent> /*now*/, Engine::Ref<CellComponent> /*previous*/> ContainerCellChanged;
    /// After the chip has learnt its new cell and container.
    Engine::Event<ChipComponent&> TransformParentChanged;
    Engine::Event<ChipComponent&, Engine::Ref<ChipComponent> /*previous*/, Engine::Ref<ChipComponent> /*now*/>
        ChildChanged;
    /// Tags were pushed onto it or taken back.
    Engine::Event<ChipComponent&> TagsSetChanged;
    /// Raised on a chip that is about to take the place of another.
    Engine::Event<const ImpactTypeRef&> ChipReplacing;

    // View
    Engine::Ref<IChipPresenter> GetPresenter() const { return _presenter; }
    /// Lets the view live on by itself, where it is in the world. None when the chip has none any more.
    Engine::Ref<IChipPresenter> DetachView();
    /// An active copy, injected and initialised.
    Engine::Ref<IChipPresenter> CloneView();
    /// Moves the chip's object and leaves its view where it is.
    void PlaceObject(Engine::Vector3 position);
    Engine::Event<ChipComponent&, IChipPresenter&> ViewDetached;

    /// Takes the chip out of its container and disposes of it.
    void DestroyChip(ChipRemoval removal);

    // Stability: the chip does not move
    bool IsStable() const override { return !Movement.IsMoving(); }
    std::string GetDebugStateDescription() const override;

    // The level's layout
    std::string GetUniqueName() const override { return "ChipComponent"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

private:
    friend class ChipContainerComponent;
    friend class ChipImpacts;
    friend class ChipMovement;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnWake() override;
    void OnEnabled() override;
    void OnParentChanged() override;

    ChipTagsComponent& FindTags() const;
    HealthController& FindHealth() const;
    ChipStatusController& FindStatus() const;
    void UpdatePlace();
    void SetPlace(Engine::Ref<CellComponent> cell, Engine::Ref<ChipContainerComponent> container);
    /// With all that is nested in it, just before it comes to another place.
    void LeaveBoard();
    /// Like `PlaceObject`, and makes it the container's.
    void PlaceObjectIn(ChipContainerComponent& container);
    template <class Move>
    void MoveObject(const Move& move);
    void SetCell(Engine::Ref<CellComponent> cell);
    void SetContainerCell(Engine::Ref<CellComponent> cell);
    void SetUpView();
    void PrepareViewForMove();
    void OnChildChanged(Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now);

    // Asked so often that they share a place in the processor's cache
    Engine::AssetRef<ChipComponentSettings> _settings;
    Engine::Ref<ChipContainerComponent> _childContainer;
    /// On the same object, so they live as long as the chip.
    mutable ChipTagsComponent* _tags = nullptr;
    mutable HealthController* _health = nullptr;
    mutable ChipStatusController* _status = nullptr;

    Engine::Ref<Engine::SceneObject> _viewReference;
    Engine::AssetRef<CellProcessType> _impactingCellProcessType;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    ImpactTypeRef _activationType;

    IChipViewParent* _viewParent = nullptr; ///< on the same object, where there is one

    Engine::Vector2Int _containingCellGridPosition;
    Engine::Ref<CellComponent> _cell;
    Engine::Ref<CellComponent> _containerCell;
    Engine::Ref<ChipContainerComponent> _parentContainer;
    Engine::Ref<IChipPresenter> _presenter;
    bool _isViewDetached = false;
};

inline int ChipImpacts::GetHealth() const { return _chip.GetHealthController().GetValue(); }

}
