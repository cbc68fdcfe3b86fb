/*
 * Moves shock waves over the board and shifts the pictures they pass. CreateExplosion adds an
 * effect to a shared list; each late update ages the effects, drops those that are over and writes
 * the summed push of the rest to the renderers. Only the value _Displacement is changed, so chips
 * and cells keep their positions. The shifted pictures are remembered, because they must be put
 * back before the next push is written.
 */
#include "match3/specials/ExplosionEffectSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ExplosionEffectSystem);

namespace {

    constexpr size_t MaxExplosions = 30;

}

void ExplosionEffectSystem::EffectSettings::Describe(Engine::TypeBuilder<EffectSettings>& type)
{
    type.Field("_displacementMin", &EffectSettings::DisplacementMin)
        .Field("_displacementMax", &EffectSettings::DisplacementMax)
        .Field("_displacementEasing", &EffectSettings::DisplacementEasing)
        .Field("_minRadius", &EffectSettings::MinRadius)
        .Field("_maxRadius", &EffectSettings::MaxRadius)
        .Field("_transformationDistance", &EffectSettings::TransformationDistance)
        .Field("_baseSpeed", &EffectSettings::Speed)
        .Field("_easing", &EffectSettings::RadiusEasing);
}

ExplosionEffectSystem::Effect::Effect(Engine::Vector3 origin, const EffectSettings& settings, Engine::Handler<> expired)
    : _origin(origin)
    , _settings(settings)
    , _expired(std::move(expired))
    , _lifetime((settings.GetTransformationRadius() - settings.MinRadius) / settings.Speed)
    , _radius(settings.MinRadius)
{
}

bool ExplosionEffectSystem::Effect::Update(float delta)
{
    _time += delta;
    const float part = std::clamp(_time / _lifetime, 0.f, 1.f);
    _radius =
        std::lerp(_settings.MinRadius, _settings.GetTransformationRadius(), _settings.RadiusEasing.Evaluate(part));
    // It swells and fades, so that no picture jumps when the wave begins or ends.
    _strength =
        std::lerp(_settings.DisplacementMax, _settings.DisplacementMin, _settings.DisplacementEasing.Evaluate(part)) *
        std::sin(part * std::numbers::pi_v<float>);
    return _time >= _lifetime;
}

bool ExplosionEffectSystem::Effect::IsInMinRadius(Engine::Vector3 position) const
{
    const auto way = position - _origin;
    // This is a square and not a circle: with 0.78, a point 0.7 off on both axes counts as inside,
    // though it is 0.99 away.
    return std::abs(way.X) < _settings.MinRadius && std::abs(way.Y) < _settings.MinRadius;
}

Engine::Vector2 ExplosionEffectSystem::Effect::GetPush(Engine::Vector3 position) const
{
    const auto way = (position - _origin).Flat();
    const float distance = way.Length();
    // The push is strongest at the wave's front and fades to nothing at TransformationDistance
    // before and behind it: with the default of 1, a point 0.5 off the front gets half the
    // strength.
    const float nearness = 1 - std::abs(distance - _radius) / _settings.TransformationDistance;
    // The centre has no direction to be pushed in, and its distance of 0 must not reach the
    // division below.
    if (nearness <= 0 || distance == 0 || IsInMinRadius(position))
        return {};
    return way * (_strength * nearness / distance);
}

void ExplosionEffectSystem::Describe(Engine::TypeBuilder<ExplosionEffectSystem>& type)
{
    type.LateOrder(int(BoardLateOrder::ExplosionEffect));
}

void ExplosionEffectSystem::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_gridSystem); }

void ExplosionEffectSystem::CreateExplosion(
    Engine::Vector3 center, const EffectSettings& settings, Engine::Handler<> expired)
{
    if (_effects.size() < MaxExplosions) {
        _effects.emplace_back(center, settings, std::move(expired));
        return;
    }
    Engine::Log::Warning(
        "Failed to create explosion. Maximum explosion count = " + std::to_string(MaxExplosions) + " reached", this);
    // The handler is called at once, so that whoever waits for the end isn't left waiting.
    expired();
}

bool ExplosionEffectSystem::IsPositionInMinRadius(Engine::Vector3 position) const
{
    return std::ranges::any_of(_effects, [&](const Effect& effect) { return effect.IsInMinRadius(position); });
}

void ExplosionEffectSystem::OnDisabled()
{
    _effects.clear();
    PushChips();
}

void ExplosionEffectSystem::OnLateUpdate()
{
    if (_effects.empty())
        return;
    // Whoever hears of an end may begin another explosion.
    std::vector<Engine::Handler<>> expired;
    // Each effect is visited exactly once, so it ages by one delta. The handler is copied out
    // before its effect is erased.
    std::erase_if(_effects, [&](Effect& effect) {
        const bool isOver = effect.Update(Engine::Clock::GetDelta());
        if (isOver)
            expired.push_back(effect.GetExpired());
        return isOver;
    });
    // The pictures are put right before the handlers run. When the last wave ends this clears
    // them, so the early return above may leave them alone.
    PushChips();
    for (const auto& handler : expired)
        handler.Notify();
}

/// A picture that has left its chip meanwhile flies on from its place.
void ExplosionEffectSystem::PushChips()
{
    // The exchange empties the list for the refill below. A picture may have gone since the last
    // update, hence the check.
    for (const auto& picture : std::exchange(_pushed, {}))
        if (picture)
            picture->Values.Set("_Displacement", Engine::Vector4());
    if (!_gridSystem)
        return;
    for (const auto& cell : _gridSystem->GetCells()) {
        const auto chip = cell->GetChip();
        if (!chip || !chip->GetPresenter() || !chip->CanFall() || chip->Impacts.IsConsumed())
            continue;
        // Measured at the cell, so a chip still on its way there is pushed as if it had arrived.
        const auto push = GetPush(cell->GetTransform().GetPosition());
        if (push == Engine::Vector2())
            continue;
        for (const auto& picture : chip->GetPresenter()->GetViewObject().GetAllInChildren<Engine::Renderer>()) {
            picture->Values.Set("_Displacement", Engine::Vector4 { push.X, push.Y, 0, 0 });
            _pushed.push_back(picture);
        }
    }
}

Engine::Vector2 ExplosionEffectSystem::GetPush(Engine::Vector3 position) const
{
    Engine::Vector2 push;
    for (const auto& effect : _effects)
        push = push + effect.GetPush(position);
    return push;
}

}
