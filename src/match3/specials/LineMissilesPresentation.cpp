/*
 * Shows the missiles of a line breaker and times the rays to match. Launch plays the effect,
 * creates a missile for each ray, subscribes to the rays and only then releases `_performImpacts`,
 * which lets them start. From there the rays' events drive the display: a missile flies, may burst
 * early, and its entry goes when the ray is done. `_missiles` also counts the rays still under
 * way, and when it is empty `_impactEnd` is released.
 */
#include "match3/specials/LineMissilesPresentation.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/specials/LineBreakerLogic.h"
#include "match3/specials/LineBreakingSettings.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

namespace {

    // How long a stopped missile stays visible before it is disposed of.
    constexpr float BurstSeconds = 0.3f;

}

LineMissilesPresentation::LineMissilesPresentation(Engine::AssetRef<LineBreakingSettings> settings)
    : _settings(std::move(settings))
{
}

void LineMissilesPresentation::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gridSystem);
}

void LineMissilesPresentation::Clear()
{
    // The list is emptied before the holds are released, so rays that start through the release
    // find no missile to move.
    for (const auto& missile : std::exchange(_missiles, {}))
        _instantiator->DisposeGameObject(missile.View);
    _performImpacts.Release();
    _impactEnd.Release();
}

// The launch

Engine::Routine LineMissilesPresentation::Launch(
    std::vector<RayStart> rays, ViewHold performImpacts, ViewHold impactEnd)
{
    // Kept in members and not in the routine, so that Clear can release them while Launch is still
    // waiting.
    _performImpacts = std::move(performImpacts);
    _impactEnd = std::move(impactEnd);
    for (const auto& start : rays)
        ShowLaunchEffect(start);
    if (_settings->SpawnMissilesDelay > 0)
        co_await Engine::Seconds(_settings->SpawnMissilesDelay);
    for (const auto& start : rays)
        _missiles.push_back({ start.Ray, CreateMissile(start), {} });
    if (_settings->VisualizeMissilesDelay > 0)
        co_await Engine::Seconds(_settings->VisualizeMissilesDelay);
    for (const auto& start : rays) {
        // Has to precede the release below: a ray without cells raises OnPerforming and
        // OnPerformed as soon as it starts, and a missed OnPerformed would keep the chip waiting.
        start.Ray->OnPerforming.Add(this, &LineMissilesPresentation::OnMissileLaunch);
        start.Ray->OnExplode.Add(this, &LineMissilesPresentation::OnMissileExplode);
        start.Ray->OnPerformed.Add(this, &LineMissilesPresentation::OnRayPerformed);
    }
    _performImpacts.Release();
}

/// One for both directions of a line.
void LineMissilesPresentation::ShowLaunchEffect(const RayStart& start) const
{
    const auto direction = start.Ray->GetDirection();
    // A horizontal breaker has a Right and a Left ray, and only Right shows the effect; likewise
    // Up stands for a vertical one.
    if (!_settings->LaunchEffectPrefab || (direction != BreakingDirection::Right && direction != BreakingDirection::Up))
        return;
    const float angle =
        direction == BreakingDirection::Right ? _settings->HorizontalEffectRotation : _settings->VerticalEffectRotation;
    _instantiator->Instantiate(*_settings->LaunchEffectPrefab, start.Position, Engine::Quaternion::AroundView(angle));
}

Engine::Ref<Engine::SceneObject> LineMissilesPresentation::CreateMissile(const RayStart& start) const
{
    if (!_settings->MissilePrefab)
        return nullptr;
    const auto& view = _settings->GetMissileView(start.Ray->GetDirection());
    return _instantiator->Instantiate(
        *_settings->MissilePrefab, start.Position + view.Offset, Engine::Quaternion::AroundView(view.Rotation));
}

// The flight

LineMissilesPresentation::Missile* LineMissilesPresentation::FindMissile(const LineBreakerLogic& ray)
{
    const auto found = std::ranges::find_if(_missiles, [&](const Missile& each) { return each.Ray.get() == &ray; });
    // The pointer is valid only until `_missiles` changes. An entry without a view counts as not
    // found, so callers need no check of their own.
    return found == _missiles.end() || !found->View ? nullptr : &*found;
}

void LineMissilesPresentation::OnMissileLaunch(LineBreakerLogic& ray, float perCellDuration)
{
    auto* missile = FindMissile(ray);
    if (!missile)
        return;
    const auto step =
        Engine::Vector2(_settings->GetMissileView(ray.GetDirection()).Direction) * _gridSystem->GetCellSize();
    auto& place = missile->View->GetTransform();
    // Sets the goal so that the missile keeps pace with the hits. With a flight of 1 second and
    // 0.12 seconds for each cell it covers about 8.3 cells, however short the ray is.
    // perCellDuration must be above zero.
    const auto goal = place.GetPosition() + Engine::Vector3(step) * (_settings->FlightDuration / perCellDuration);
    missile->Flight = Engine::Tweens::Move(place, goal, _settings->FlightDuration);
    DisposeLater(missile->View, _settings->FlightDuration);
}

void LineMissilesPresentation::OnMissileExplode(LineBreakerLogic& ray)
{
    if (auto* missile = FindMissile(ray)) {
        // The missile stops where the ray ended. If that is 0.36 seconds into a flight of 1
        // second, it goes at about 0.66 and not at the end of the flight.
        missile->Flight.Cancel();
        DisposeLater(missile->View, BurstSeconds);
    }
}

/// Also when this presentation has gone before.
void LineMissilesPresentation::DisposeLater(const Engine::Ref<Engine::SceneObject>& missile, float seconds) const
{
    // The callback holds its own copies of the instantiator and the missile and does not use
    // `this`.
    Engine::Tweens::After(*missile, seconds,
        { *missile, [instantiator = _instantiator, missile] { instantiator->DisposeGameObject(missile); } });
}

void LineMissilesPresentation::OnRayPerformed(LineBreakerLogic& ray)
{
    ray.OnPerforming.Remove(this, &LineMissilesPresentation::OnMissileLaunch);
    ray.OnExplode.Remove(this, &LineMissilesPresentation::OnMissileExplode);
    ray.OnPerformed.Remove(this, &LineMissilesPresentation::OnRayPerformed);
    // Only the entry goes here; a missile still in flight is left to the disposal set up by
    // OnMissileLaunch.
    std::erase_if(_missiles, [&ray](const Missile& missile) { return missile.Ray.get() == &ray; });
    // The longer ray decides: with rays of two and five cells at 0.12 seconds each and no
    // additional lock, the hold is released after about 0.6 seconds, not 0.24.
    if (_missiles.empty())
        _impactEnd.Release();
}

}
