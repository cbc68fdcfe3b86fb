/*
 * Moves the camera and the clip window from zone to zone, backwards in the preview and forwards in
 * play. A changed goal or chip leads through RequestCheck and CheckMoveToNextZone to a deferred
 * MoveToNextZone, whose tween ends in OnMoved, and that either continues the preview or checks
 * again. The current zone index is shared by all these steps, and the two mode tokens decide both
 * the direction and whether the field counts as stable. Zones must be synchronized before the
 * object is enabled.
 */
#include "match3/board/GridZoneSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/DrawSystem.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneComponent.h"
#include "match3/board/Match3CameraAligner.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/IZoneGoals.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/LevelRoot.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(GridZoneSystem);

GridZoneSystem::Margins GridZoneSystem::Margins::operator+(const Margins& other) const
{
    return { Left + other.Left, Right + other.Right, Top + other.Top, Bottom + other.Bottom };
}

GridZoneSystem::Margins GridZoneSystem::Margins::operator-(const Margins& other) const
{
    return { Left - other.Left, Right - other.Right, Top - other.Top, Bottom - other.Bottom };
}

GridZoneSystem::Margins GridZoneSystem::Margins::operator*(float factor) const
{
    return { Left * factor, Right * factor, Top * factor, Bottom * factor };
}

void GridZoneSystem::Describe(Engine::TypeBuilder<GridZoneSystem>& type)
{
    type.Field("_zoneChangingControlsMode", &GridZoneSystem::_zoneChangingControlsMode)
        .Field("_previewControlsMode", &GridZoneSystem::_previewControlsMode)
        .Field("_movingBetweenZonesActivityControl", &GridZoneSystem::_movingBetweenZonesActivityControl)
        .Field("_zoneMovingDelay", &GridZoneSystem::_zoneMovingDelay)
        .Field("_zoneMovingSpeed", &GridZoneSystem::_zoneMovingSpeed)
        .Field("_worldClipRectName", &GridZoneSystem::_worldClipRectName)
        .Field("_worldClipRectOffsetName", &GridZoneSystem::_worldClipRectOffsetName)
        .Field("_worldClipRectOffset", &GridZoneSystem::_worldClipRectOffset)
        .Field("_worldClipRectAlphaOffset", &GridZoneSystem::_worldClipRectAlphaOffset)
        .Field("_wideWorldClipRectAlphaOffset", &GridZoneSystem::_wideWorldClipRectAlphaOffset)
        .Field("_movingToNextZoneEvent", &GridZoneSystem::_movingToNextZoneEvent)
        .LateOrder(int(BoardLateOrder::GridZone));
}

void GridZoneSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelBuilder, _gridSystem, _gameControlsSystem, _levelRoot, _instantiator, _origins,
        _fieldStabilizationSystem, _cameraAligner, _goals);
}

void GridZoneSystem::Init() { _levelBuilder->RegisterBuildStage(*this); }

void GridZoneSystem::Dispose()
{
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
    _move.Dispose();
    _gridZones.clear();
    _previewMode.Release();
    _zoneChangingMode.Release();
}

void GridZoneSystem::OnEnabled()
{
    // The first enabling starts at the last zone, where the preview begins; later ones keep the
    // zone reached so far.
    if (!std::exchange(_hasBeenShown, true) && HasZones())
        _currentZone = int(_gridZones.size()) - 1;
    ShowZone(_currentZone);
    _fieldStabilizationSystem->AddDestabilizer(*this);
    _goals->ZoneGoalsChanged.Add(WhileEnabled(this), &GridZoneSystem::RequestCheck);
    for (const auto& cell : _gridSystem->GetCells())
        cell->ChipChanged.Add(WhileEnabled(this), &GridZoneSystem::RequestCheck);
}

void GridZoneSystem::OnDisabled() { _fieldStabilizationSystem->RemoveDestabilizer(*this); }

void GridZoneSystem::Sync(Core::State& state)
{
    state.BeginDictionary("GridZoneSystem");
    LevelObjectFactory<GridZoneComponent> factory(*_origins, *_instantiator, GetObject());
    state.Sync("Zones", _gridZones, factory);
    // The other methods dereference the entries without a test, so no null may stay.
    std::erase(_gridZones, nullptr); // objects that the content does not know
    state.EndDictionary();
}

void GridZoneSystem::OnLevelBuilt()
{
    for (size_t i = 0; i < _gridZones.size(); ++i)
        _gridZones[i]->GetObject().SetName("GridZone" + std::to_string(i + 1));
}

Engine::RectInt GridZoneSystem::GetActiveRect(int zone) const
{
    // The cast turns -1 into a huge number, so one comparison catches both ends and gives an empty
    // rectangle.
    return size_t(zone) < _gridZones.size() ? _gridZones[size_t(zone)]->GetActiveRect() : Engine::RectInt();
}

Engine::RectInt GridZoneSystem::GetCurrentActiveZoneRect() const
{
    return HasZones() ? GetActiveRect(_currentZone)
                      : Engine::RectInt { 0, 0, _gridSystem->GetWidth(), _gridSystem->GetHeight() };
}

Engine::Vector3 GridZoneSystem::GetWorldCenterOfZone(Engine::RectInt zone) const
{
    // Grid positions name cells, hence the half: a zone from 0 with a width of 9 has its centre at
    // 4.5, and 4 is the middle cell. The sign is turned because the root moves against the zone.
    return _gridSystem->GridToWorld(-(zone.GetCenter() - Engine::Vector2 { 0.5f, 0.5f })) -
        _levelRoot->GetTransform().GetPosition();
}

void GridZoneSystem::VisitLaterZones(const std::function<void()>& visitor)
{
    // Only the index changes here, without events or camera movement, and it is put back at the
    // end. With three zones the visitor runs for 2, then for 1.
    const int current = _currentZone;
    for (_currentZone = int(_gridZones.size()) - 1; _currentZone > 0; --_currentZone)
        visitor();
    _currentZone = current;
}

GridZoneSystem::Margins GridZoneSystem::GetMargins(int zone) const
{
    const auto get = [this](bool isWide) { return isWide ? _wideWorldClipRectAlphaOffset : _worldClipRectAlphaOffset; };
    if (!HasZones())
        return { get(true), get(true), get(true), get(true) };
    // There is no range check, so with zones present the index must be a valid one.
    const auto& place = *_gridZones[size_t(zone)];
    return { get(place.IsLeftBorderWide()), get(place.IsRightBorderWide()), get(place.IsTopBorderWide()),
        get(place.IsBottomBorderWide()) };
}

void GridZoneSystem::ShowZone(int zone)
{
    constexpr Engine::Vector2 Frame { 1, 1 };
    _margins = GetMargins(zone);
    // The size comes from the current zone and not from the parameter, so callers set the current
    // zone first. The frame adds one cell in total to each dimension: 9 by 9 becomes 10 by 10.
    _cameraAligner->SetBoardSize(Engine::Vector2(GetCurrentActiveZoneRect().GetSize()) + Frame);
    if (HasZones())
        ShowCenter(GetWorldCenterOfZone(GetActiveRect(zone)));
}

void GridZoneSystem::ShowCenter(Engine::Vector3 center)
{
    _center = _levelRoot->GetTransform().GetPosition() - center;
    _cameraAligner->SetOffset(_center);
    UpdateClipRect();
}

/// A window of the size of the first zone, around the point that the camera looks at.
void GridZoneSystem::UpdateClipRect()
{
    if (!HasZones())
        return;
    const auto bounds = _gridSystem->GetWorldBounds(GetActiveRect(0));
    auto& values = Engine::World::Current().GetSystem<Engine::DrawSystem>().GlobalValues;
    // The order is left, bottom, right, top. A left edge at -4 with a margin of 0.5 and a centre
    // at 10 gives 5.5.
    values.Set(_worldClipRectName,
        Engine::Vector4 { bounds.GetMin().X - _margins.Left + _center.X,
            bounds.GetMin().Y - _margins.Bottom + _center.Y, bounds.GetMax().X + _margins.Right + _center.X,
            bounds.GetMax().Y + _margins.Top + _center.Y });
    values.Set(_worldClipRectOffsetName, _worldClipRectOffset);
}

void GridZoneSystem::StartPreview()
{
    if (!HasZones())
        return;
    // The token has to be held before the first move, since it makes GetStep return -1 and
    // IsStable return false. It stays held across all the pans of the preview.
    _previewMode = _gameControlsSystem->EnableMode(_previewControlsMode);
    TellDestabilized();
    _currentZone = int(_gridZones.size()) - 1;
    ShowZone(_currentZone);
    ContinuePreview();
}

void GridZoneSystem::ContinuePreview()
{
    if (_currentZone > 0) {
        MoveToNextZone();
        return;
    }
    // Released before the two notifications, so that listeners already find the preview over and
    // the field no longer held by it. With a single zone this is reached within StartPreview
    // itself.
    _previewMode.Release();
    TellStabilized();
    FinishedPreview.Raise();
}

/// A goal or a chip has changed.
void GridZoneSystem::RequestCheck()
{
    if (_fieldStabilizationSystem->IsFieldStable())
        CheckMoveToNextZone();
    else
        _isCheckRequested = true;
}

void GridZoneSystem::OnLateUpdate()
{
    const auto& control = _movingBetweenZonesActivityControl;
    // A check put off while the field was unstable waits here until the field is stable and the
    // control unlocked; an unset control does not delay it.
    if (_isCheckRequested && _fieldStabilizationSystem->IsFieldStable() &&
        (!control || _gameControlsSystem->IsControlInState(control, Core::GameControl::State::Unlocked)))
        CheckMoveToNextZone();
}

void GridZoneSystem::CheckMoveToNextZone()
{
    // Cleared before the tests, so a refused check is not repeated each frame but waits for the
    // next request.
    _isCheckRequested = false;
    const bool isMoving = _zoneChangingMode || _move.IsLocked();
    // The bounds test must precede the indexing: without zones, 0 + 1 >= 0 already ends the check.
    // A move still on hold counts as moving, so it is not started twice.
    if (IsInPreview() || isMoving || _currentZone + 1 >= int(_gridZones.size()) ||
        _goals->HasTargetsIn(_gridZones[size_t(_currentZone)]->GetRect()))
        return;
    // This own hold keeps the move from running while listeners are still being told; they can
    // take holds of their own, and the move follows once the last is released.
    auto move = _move.Start();
    StartingMovingToNextZone.Raise(move);
    move.Release();
}

void GridZoneSystem::MoveToNextZone()
{
    if (!IsInPreview()) {
        _zoneChangingMode = _gameControlsSystem->EnableMode(_zoneChangingControlsMode);
        TellDestabilized();
        _movingToNextZoneEvent.Raise();
    }
    const auto from = GetWorldCenterOfZone(GetActiveRect(_currentZone));
    // Changed before the pan begins, so during it the current zone is already the destination.
    _currentZone += GetStep();
    const auto to = GetWorldCenterOfZone(GetActiveRect(_currentZone));

    const auto margins = _margins;
    const auto change = GetMargins(_currentZone) - margins;
    // Start and change are captured by value because the handler overwrites the margins at each
    // step: from 0 to 0.5, half way gives 0.25.
    Engine::Tweens::Change(*this, 0.f, 1.f, _zoneMovingDelay,
        Engine::Handler<float>(*this, [this, margins, change](float part) { _margins = margins + change * part; }));
    // A distance of 12 at a speed of 8 takes 1.5 seconds.
    const float seconds = _zoneMovingSpeed >= 0 ? (to - from).Length() / _zoneMovingSpeed : _zoneMovingDelay;
    Engine::Tweens::Change(*this, from, to, seconds, { this, &GridZoneSystem::ShowCenter })
        .WhenCompleted({ this, &GridZoneSystem::OnMoved });
    MovingToNextZone.Raise();
}

void GridZoneSystem::OnMoved()
{
    // Listeners run while the mode is still held, so the field does not count as stable for them
    // yet.
    ChangedZone.Raise();
    if (IsInPreview()) {
        ContinuePreview();
        return;
    }
    // Released before telling, because IsStable reads this token. The check that follows passes on
    // at once if the new zone has no targets either.
    _zoneChangingMode.Release();
    TellStabilized();
    CheckMoveToNextZone();
}

}
