/*
 * Emits particles, ages them and fills a mesh with one picture for each. A particle keeps its
 * random start values and its age; place, turn, size and fading are computed from these whenever
 * Fill runs. Two routines share the list: EmitAll adds to it after the delay, and Fly ages and
 * removes, goes on while particles or the emission remain, and raises Stopped at the end. Emit
 * also works by itself, as it starts Fly when needed.
 */
#include "engine/graphics/ParticleSystem.h"

#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/PictureShape.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Engine {

REGISTER_TYPE(ParticleSystem);

void ParticleSystem::Describe(TypeBuilder<ParticleSystem>& type)
{
    type.Base<Renderer>()
        .Field("pictures", &ParticleSystem::_pictures)
        .Field("inOwnUnits", &ParticleSystem::_isInOwnUnits)
        .Field("playOnWake", &ParticleSystem::_playOnWake)
        .Field("delay", &ParticleSystem::_delay)
        .Field("burst", &ParticleSystem::_burst)
        .Field("perSecond", &ParticleSystem::_perSecond)
        .Field("source", &ParticleSystem::_source)
        .Field("direction", &ParticleSystem::_direction)
        .Field("speed", &ParticleSystem::_speed)
        .Field("braking", &ParticleSystem::_braking)
        .Field("pull", &ParticleSystem::_pull)
        .Field("size", &ParticleSystem::_size)
        .Field("growth", &ParticleSystem::_growth)
        .Field("turn", &ParticleSystem::_turn)
        .Field("tumbling", &ParticleSystem::_tumbling)
        .Field("turnedToItsWay", &ParticleSystem::_isTurnedToItsWay)
        .Field("seconds", &ParticleSystem::_seconds)
        .Field("fading", &ParticleSystem::_fading)
        .Field("secondsOfPicture", &ParticleSystem::_secondsOfPicture)
        .Operation("Play", &ParticleSystem::Play)
        .Operation("Stop", &ParticleSystem::Stop)
        .Operation("Emit", &ParticleSystem::Emit);
}

void ParticleSystem::OnEnabled()
{
    Renderer::OnEnabled();
    if (_playOnWake)
        Play();
}

void ParticleSystem::OnDisabled()
{
    Renderer::OnDisabled();
    Stop();
    Component::Stop(_flying);
    _particles.clear();
}

void ParticleSystem::Play()
{
    Stop();
    if (!IsActiveAndEnabled())
        return;
    // Has to start before Fly, which would end at once if it found neither particles nor a running
    // emission during the delay.
    _emitting = Start(EmitAll());
    if (!_flying.IsRunning())
        _flying = Start(Fly());
}

Routine ParticleSystem::EmitAll()
{
    co_await Seconds(_delay); // whoever has spawned the object may still place it
    Emit(_burst);
    // The fraction is carried over: at 50 per second and 0.03 seconds a frame, due reaches 1.5,
    // emits 1 and keeps 0.5, so the next frame emits 2. A rate of 0 ends the routine after the
    // burst.
    for (float due = 0; _perSecond > 0; due -= std::floor(due)) {
        due += _perSecond * co_await NextFrame();
        Emit(int(due));
    }
}

/// Evenly to all sides, though never twice in the same way.
void ParticleSystem::Emit(int count)
{
    if (count <= 0 || !IsActiveAndEnabled())
        return;
    const float first = Random::Range(0.f, 1.f);
    for (int i = 0; i < count; ++i) {
        // Each particle has its own slot and strays from it by at most a quarter. With 4
        // particles, first at 0.5 and no straying, the parts are 0.125, 0.375, 0.625 and 0.875;
        // what passes 1 wraps around.
        const float part = (first + float(i) + Random::Range(-0.25f, 0.25f)) / float(count) + 1;
        EmitOne(Lerp(_direction.X, _direction.Y, part - std::floor(part)));
    }
    if (!_flying.IsRunning())
        _flying = Start(Fly());
}

void ParticleSystem::EmitOne(float direction)
{
    const auto draw = [](Range range) { return Random::Range(range.X, range.Y); };
    const Matrix& place = GetTransform().GetMatrix();
    const float angle = direction * DegreesToRadians;
    const Vector2 start { draw({ -_source.X, _source.X }), draw({ -_source.Y, _source.Y }) };
    // Normalized, so that the object's scale does not change the speed; in own units that scale
    // enters later through Unit.
    const Vector3 way = place.Direction(Vector2 { std::cos(angle), std::sin(angle) }).Normalized();
    _particles.push_back({ .Start = place.Point(start).Flat(),
        .Way = way.Flat() * draw(_speed),
        .Size = draw(_size),
        .Turn = draw(_turn),
        .Seconds = draw(_seconds),
        .Unit = _isInOwnUnits ? GetTransform().GetScale().Y : 1,
        .Picture = _pictures.empty() ? nullptr : _pictures[size_t(Random::Range(0, int(_pictures.size())))].Get() });
}

Routine ParticleSystem::Fly()
{
    while (!_particles.empty() || _emitting.IsRunning()) {
        float seconds = co_await NextFrame();
        while (seconds < _secondsOfPicture)
            seconds += co_await NextFrame();
        // Asked before the removal, so the frame in which the last particle vanishes is marked as
        // well.
        if (!_particles.empty())
            MarkChanged();
        for (Particle& particle : _particles)
            particle.Age += seconds;
        std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Seconds; });
        if (_particles.empty() && !_emitting.IsRunning())
            Stopped.Raise();
    }
}

Matrix ParticleSystem::GetPlace(const Particle& particle, float part) const
{
    // Braking lowers the speed evenly over the life, and this is the distance that results: at 4
    // per second for 2 seconds with braking 1, a particle covers 4 * 2 * (1 - 0.5) = 4.
    const Vector2 way = particle.Way * (particle.Age * (1 - _braking * part / 2));
    const Vector2 position = particle.Start + (way + _pull * (particle.Age * particle.Age / 2)) * particle.Unit;
    const Vector2 direction = particle.Way * (1 - _braking * part) + _pull * particle.Age;
    const float turn = _isTurnedToItsWay
        ? std::atan2(direction.Y, direction.X) / DegreesToRadians
        : particle.Turn + std::copysign(_tumbling, -particle.Way.X) * part * (2 - part);
    const float size = particle.Unit * particle.Size * Lerp(1.f, _growth, part * part);
    const float shape = particle.Picture ? particle.Picture->Size.Y / particle.Picture->Size.X : 1;
    return Matrix::Of(position, Quaternion::AroundView(turn), { size, size * shape, 1 });
}

float ParticleSystem::GetFading(float part) const
{
    // Both are shares of the life, and 0 turns one off: with 0.2 and 0.25, part 0.1 gives 0.5 and
    // part 0.9 gives 0.4.
    const float appeared = _fading.X > 0 ? part / _fading.X : 1;
    const float left = _fading.Y > 0 ? (1 - part) / _fading.Y : 1;
    return std::min({ appeared, left, 1.f });
}

// The matrix is ignored, as EmitOne has already applied the object's own; particles in flight do
// not follow when the object moves.
void ParticleSystem::Fill(Mesh& mesh, const Matrix&, const Color& tint)
{
    constexpr Rect Whole { -0.5f, -0.5f, 1, 1 };
    for (const Particle& particle : _particles) {
        const float part = particle.Age / particle.Seconds;
        FillPicture(mesh, GetPlace(particle, part), particle.Picture, Whole, tint.WithAlpha(tint.A * GetFading(part)),
            1, Whole);
    }
}

}
