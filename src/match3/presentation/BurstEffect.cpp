/*
 * Draws a burst of pictures that fly apart, shrink and sink, then removes its object. OnStart
 * picks a direction, distance and size for the bits once, and a tween then moves one shared number
 * from 0 to 1. Fill works out the place of the bits from that number alone, so nothing is added up
 * from frame to frame.
 */
#include "match3/presentation/BurstEffect.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/PictureShape.h"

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
    type.Base<Renderer>()
        .Field("_picture", &BurstEffect::_picture)
        .Field("_count", &BurstEffect::_count)
        .Field("_size", &BurstEffect::_size)
        .Field("_distance", &BurstEffect::_distance)
        .Field("_fall", &BurstEffect::_fall)
        .Field("_seconds", &BurstEffect::_seconds);
}

void BurstEffect::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
}

void BurstEffect::OnStart()
{
    // The share of the circle for one bit, in radians: 72 degrees for 5 bits. At least 1 is taken,
    // so a count of 0 doesn't divide by zero.
    const float turn = 2 * std::numbers::pi_v<float> / float(std::max(_count, 1));
    const float start = Engine::Random::Range(0.f, turn);
    // A bit strays by up to a quarter of its share. With 5 bits that is 18 degrees, so neighbours
    // stay at least 36 degrees apart.
    for (int i = 0; i < _count; ++i)
        ThrowBit(start + (float(i) + Engine::Random::Range(-0.25f, 0.25f)) * turn);
    Engine::Tweens::Change(*this, 0.f, 1.f, _seconds, { this, &BurstEffect::OnStep })
        .WhenCompleted({ this, &BurstEffect::OnOver });
}

void BurstEffect::ThrowBit(float angle)
{
    const float size = _size * Engine::Random::Range(0.7f, 1.3f);
    const float distance = _distance * Engine::Random::Range(0.7f, 1.1f);
    _bits.push_back(
        { Engine::Vector3(std::cos(angle), std::sin(angle)) * distance, angle / Engine::DegreesToRadians, size });
}

void BurstEffect::OnStep(float part)
{
    _part = part;
    // Fill reads the new part when the mesh is built again, which has to be asked for.
    MarkChanged();
}

/// Quick at first, then slower, smaller and downwards, turning over to the side where they fly.
void BurstEffect::Fill(Engine::Mesh& mesh, const Engine::Matrix& place, const Engine::Color& tint)
{
    constexpr Engine::Rect Whole { -0.5f, -0.5f, 1, 1 };
    // Halfway through, at 0.5, a bit has covered 0.75 of its distance, has 0.875 of its size and
    // has sunk by a quarter of the fall.
    const float way = 1 - (1 - _part) * (1 - _part);
    const float scale = 1 - _part * _part * _part;
    for (const auto& bit : _bits) {
        // Bits that fly to the left turn the other way round from the rest, by half a turn in the
        // end.
        const float side = bit.Way.X < 0 ? -1.f : 1.f;
        const float size = bit.Size * scale;
        const auto own = Engine::Matrix::Of(bit.Way * way - Engine::Vector3(0, _fall * _part * _part),
            Engine::Quaternion::AroundView(bit.Angle - side * HalfTurn * way), { size, size, 1 });
        Engine::FillPicture(mesh, place * own, _picture.Get(), Whole, tint, 1, Whole);
    }
}

void BurstEffect::OnOver() { _instantiator->DisposeGameObject(GetObject()); }

}
