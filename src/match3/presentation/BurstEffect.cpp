#include "match3/presentation/BurstEffect.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Morvane::Match3 {

REGISTER_TYPE(BurstEffect);

namespace {

    constexpr float HalfTurn = 180;

}

void BurstEffect::Describe(Engine::TypeBuilder<BurstEffect>& type)
{
    type.Field("_picture", &BurstEffect::_picture)
        .Field("_color", &BurstEffect::_color)
        .Field("_count", &BurstEffect::_count)
        .Field("_size", &BurstEffect::_size)
        .Field("_distance", &BurstEffect::_distance)
        .Field("_fall", &BurstEffect::_fall)
        .Field("_seconds", &BurstEffect::_seconds)
        .Field("_sortingLayer", &BurstEffect::_sortingLayer);
}

void BurstEffect::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
}

void BurstEffect::OnStart()
{
    const float turn = 2 * std::numbers::pi_v<float> / float(std::max(_count, 1));
    const float start = Engine::Random::Range(0.f, turn);
    for (int i = 0; i < _count; ++i)
        ThrowBit(start + (float(i) + Engine::Random::Range(-0.25f, 0.25f)) * turn);
    Engine::Tweens::Change(*this, 0.f, 1.f, _seconds, { this, &BurstEffect::OnStep })
        .WhenCompleted({ this, &BurstEffect::OnOver });
}

void BurstEffect::ThrowBit(float angle)
{
    auto& object = Engine::SceneObject::Create("Bit", &GetObject());
    auto& renderer = object.Add<Engine::SpriteRenderer>();
    renderer.SetPicture(_picture);
    renderer.SetColor(_color);
    const float size = _size * Engine::Random::Range(0.7f, 1.3f);
    renderer.SetSize({ size, size });
    renderer.SetSorting(_sortingLayer, 1);
    object.GetTransform().SetLocalPosition({});
    const float distance = _distance * Engine::Random::Range(0.7f, 1.1f);
    _bits.push_back({ object.GetTransform(), Engine::Vector3(std::cos(angle), std::sin(angle)) * distance,
        angle * 180 / std::numbers::pi_v<float> });
}

/// Quick at first, then slower, smaller and downwards, turning over to the side where they fly.
void BurstEffect::OnStep(float part)
{
    const float way = 1 - (1 - part) * (1 - part);
    const float scale = 1 - part * part * part;
    for (const auto& bit : _bits)
        if (bit.Place) {
            const float side = bit.Way.X < 0 ? -1.f : 1.f;
            bit.Place->SetLocalPosition(bit.Way * way - Engine::Vector3(0, _fall * part * part));
            bit.Place->SetLocalScale({ scale, scale, 1 });
            bit.Place->SetLocalRotation(Engine::Quaternion::FromEuler({ 0, 0, bit.Angle - side * HalfTurn * way }));
        }
}

void BurstEffect::OnOver() { _instantiator->DisposeGameObject(GetObject()); }

}
