/*
 * Keeps a chip's idea of its place in step with the scene hierarchy and looks after its view. When
 * the chip is enabled or gets another parent, UpdatePlace reads cell and container from the
 * parents, and SetPlace passes them on through SetCell and SetContainerCell, which raise events on
 * a change. The view is a child object that can be held still while the chip's object moves, or
 * detached to live on. A level's layout stores the cell's grid position, from which the chip is
 * put back into its cell.
 */
#include "match3/board/chip/ChipComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/chip/IChipViewParent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipComponent);

void ChipComponent::Describe(Engine::TypeBuilder<ChipComponent>& type)
{
    type.Field("_settings", &ChipComponent::_settings)
        .Field("_childContainer", &ChipComponent::_childContainer)
        .Field("_viewReference", &ChipComponent::_viewReference)
        .Field("_impactingCellProcessType", &ChipComponent::_impactingCellProcessType);
}

void ChipComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _impactSystem, _gridSystem, _fieldStabilizationSystem);
    _activationType = container.Resolve<ImpactType>(Match3Ids::ChipActivation);
}

void ChipComponent::Init() { _fieldStabilizationSystem->AddDestabilizer(*this); }

void ChipComponent::OnWake()
{
    Impacts.AddTypes(_settings->GetImpactTypes());
    GetTags(); // which adds those of the settings
    _viewParent = GetObject().Get<IChipViewParent>().Get();
}

void ChipComponent::OnEnabled()
{
    SetUpView();
    if (_childContainer)
        _childContainer->ChipChanged.Add(WhileEnabled(this), &ChipComponent::OnChildChanged);
    // Parent changes are ignored while the chip is disabled, so the place is read afresh here.
    UpdatePlace();
}

void ChipComponent::Dispose()
{
    // Impacts and movement are ended first, while the chip still knows its cell; the place is
    // given up last.
    Impacts.Dispose();
    Movement.Cancel();
    _fieldStabilizationSystem->RemoveDestabilizer(*this);
    if (const auto view = std::exchange(_presenter, nullptr))
        view->DestroyView();
    SetCell(nullptr);
    SetContainerCell(nullptr);
    _parentContainer = nullptr;
}

ChipTagsComponent& ChipComponent::FindTags() const
{
    // Stored before the tags are added, so a call of GetTags meanwhile finds the component and
    // does not add them again. Later calls skip this method, and the settings' tags are added
    // once.
    _tags = &*GetObject().Get<ChipTagsComponent>();
    _tags->AddRange(_settings->GetChipTagSet());
    return *_tags;
}

HealthController& ChipComponent::FindHealth() const { return *(_health = &*GetObject().Get<HealthController>()); }
ChipStatusController& ChipComponent::FindStatus() const
{
    return *(_status = &*GetObject().Get<ChipStatusController>());
}
bool ChipComponent::CanFall() const { return _settings->CanFall() && GetStatus().CanFall(); }

void ChipComponent::OnParentChanged()
{
    if (IsActiveAndEnabled())
        UpdatePlace();
}

void ChipComponent::UpdatePlace()
{
    // The search starts at the parent. The cell may be further up, but the container must be the
    // direct parent: a nested chip gets the outer chip's container and the cell around both.
    const auto* parent = GetObject().GetParent();
    SetPlace(parent ? parent->GetInParents<CellComponent>() : nullptr,
        parent ? parent->Get<ChipContainerComponent>() : nullptr);
}

// Forgetting the cell makes the next SetCell count as a change even if the chip returns to the
// same cell, so the container cell is worked out again. Nested chips keep their container: if A
// holds B, A loses cell and container, B just the cell.
void ChipComponent::LeaveBoard()
{
    if (!IsActiveAndEnabled())
        return;
    SetPlace(nullptr, nullptr);
    for (auto nested = GetChild(); nested; nested = nested->GetChild())
        if (nested->IsActiveAndEnabled())
            nested->SetPlace(nullptr, nested->_parentContainer);
}

void ChipComponent::SetPlace(Engine::Ref<CellComponent> cell, Engine::Ref<ChipContainerComponent> container)
{
    // CellChanged is raised in here, when the old container is still set; listeners that need both
    // wait for TransformParentChanged.
    SetCell(cell);
    _parentContainer = container;
    TransformParentChanged.Raise(*this);
}

void ChipComponent::SetCell(Engine::Ref<CellComponent> cell)
{
    if (_cell == cell)
        return;
    const auto previous = std::exchange(_cell, cell);
    // The impacts move over before the event, so its listeners find them matched to the new cell.
    Impacts.ChangeCell(previous, cell);
    CellChanged.Raise(*this, previous);
    // The cell names its own chip: for a nested one that is the outer chip, so the result is none.
    SetContainerCell(_cell && _cell->GetChip() == this ? _cell : nullptr);
}

void ChipComponent::SetContainerCell(Engine::Ref<CellComponent> cell)
{
    if (_containerCell == cell)
        return;
    // The field is changed before the event, so a listener that asks the chip gets the new cell.
    const auto previous = std::exchange(_containerCell, cell);
    ContainerCellChanged.Raise(cell, previous);
}

Engine::Ref<ChipComponent> ChipComponent::GetParentChip() const
{
    return _parentContainer ? _parentContainer->GetObject().Get<ChipComponent>() : nullptr;
}

ChipComponent& ChipComponent::FindRootChip()
{
    // Climbs from container to container until a chip has no parent chip; a chip that is not
    // nested returns itself.
    const auto parent = GetParentChip();
    return parent ? parent->FindRootChip() : *this;
}

bool ChipComponent::IsVisible() const
{
    return _cell && _parentContainer && _parentContainer->IsContainingChipVisibleInHierarchy();
}

void ChipComponent::OnChildChanged(Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now)
{
    ChildChanged.Raise(*this, previous, now);
}

void ChipComponent::SetUpView()
{
    // A chip that is enabled again keeps the view it has. One whose view was detached gets a new
    // one, unless it has been consumed.
    if (!_presenter && _viewReference && !Impacts.IsConsumed())
        _presenter = _instantiator->Instantiate(*_viewReference, GetTransform().GetPosition(), &GetObject())
                         .Get<IChipPresenter>();
    if (!_presenter)
        return;
    _presenter->SetChip(this);
    _isViewDetached = false;
    if (_viewParent)
        _viewParent->OnViewAttached(*_presenter);
}

Engine::Ref<IChipPresenter> ChipComponent::DetachView()
{
    // The flag tells a repeated call, which is logged, from the first call on a chip without a
    // view, which quietly returns none.
    if (_isViewDetached) {
        Engine::Log::Warning("Detaching view that was already detached from " + GetObject().GetName() + " in " +
                (_cell ? _cell->GetObject().GetName() : ""),
            this);
        return nullptr;
    }
    // The chip gives up the view before anyone is told, so listeners get it as an argument and no
    // longer through GetPresenter.
    const auto view = std::exchange(_presenter, nullptr);
    _isViewDetached = true;
    if (!view)
        return nullptr;
    // Out of the chip's object, the view is no longer moved or disposed of along with it.
    view->GetViewObject().SetParent(nullptr);
    if (_viewParent)
        _viewParent->OnViewDetached(*view);
    ViewDetached.Raise(*this, *view);
    return view;
}

Engine::Ref<IChipPresenter> ChipComponent::CloneView()
{
    if (!_presenter)
        return nullptr;
    auto& copy = _instantiator->CloneGameObject(_presenter->GetViewObject());
    // Makes the copy active even where the original view is switched off.
    copy.SetActive(true);
    return copy.Get<IChipPresenter>();
}

/// The view stays where it is.
template <class Move>
void ChipComponent::MoveObject(const Move& move)
{
    // The view hangs under the chip's object and would be carried along. With both at x = 1 and a
    // move to x = 3, the view is set back to 1 and can travel from there.
    auto* view = _presenter ? &_presenter->GetViewObject().GetTransform() : nullptr;
    const auto viewPosition = view ? view->GetPosition() : Engine::Vector3();
    move();
    if (view)
        view->SetPosition(viewPosition);
}

void ChipComponent::PlaceObject(Engine::Vector3 position)
{
    if (GetTransform().GetPosition() != position)
        MoveObject([&] { GetTransform().SetPosition(position); });
}

void ChipComponent::PlaceObjectIn(ChipContainerComponent& container)
{
    MoveObject([&] {
        GetObject().SetParent(&container.GetObject());
        GetTransform().SetLocalPosition({});
    });
}

void ChipComponent::PrepareViewForMove()
{
    if (_viewParent)
        _viewParent->CheckParentingBeforeMove();
}

std::string ChipComponent::GetDebugStateDescription() const
{
    return _cell ? _cell->GetObject().GetName() : "Out of cell";
}

void ChipComponent::DestroyChip(ChipRemoval removal)
{
    // The container lets go before the object is disposed of, so it does not go on holding a dead
    // chip. Without a container, disposal is all that is left to do.
    if (_parentContainer) {
        if (removal == ChipRemoval::Silent)
            _parentContainer->DeleteChipSilently();
        else
            _parentContainer->SetChip(nullptr);
    }
    _instantiator->DisposeGameObject(GetObject());
}

void ChipComponent::Sync(Core::State& state)
{
    // Taken from the present cell before the state sees it; off the board the default vector is
    // passed.
    _containingCellGridPosition = _cell ? _cell->GetGridPosition() : Engine::Vector2Int();
    state.Sync("cellGridPosition", _containingCellGridPosition);
}

void ChipComponent::OnBuildingLevelSynchronized()
{
    // Relies on Sync having filled in the position.
    const auto cell = _gridSystem->GetCell(_containingCellGridPosition);
    if (cell) {
        cell->InsertChip(*this, GenerationSource::PredefinedFieldInitialization);
    } else {
        Engine::Log::Error("The layout puts a chip where the board has no cell", this);
        // Without a cell the chip would remain as an object outside the board, so it is removed
        // without raising the container's change.
        DestroyChip(ChipRemoval::Silent);
    }
}

}
