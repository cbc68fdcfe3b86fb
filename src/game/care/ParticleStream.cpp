/*
 * Emits, moves and draws small pictures. OnMotion emits what is due, moves and ages the particles
 * and drops the old ones; Fill draws those that are left. A particle takes its place and way from
 * the object's matrix once, when emitted, so Fill ignores the matrix it is given and a moving
 * object leaves its particles behind.
 */
#include "game/care/ParticleStream.h"

#include "engine/Clock.h"
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/PictureShape.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Game {

REGISTER_TYPE(ParticleStream);

void ParticleStream::Describe(Engine::TypeBuilder<ParticleStream>& type)
{
    type.Base<Renderer>()
        .Field("_pictures", &ParticleStream::_pictures)
        .Field("_isPlaying", &ParticleStream::_isPlaying)
        .Field("_perSecond", &ParticleStream::_perSecond)
        .Field("_source", &ParticleStream::_source)
        .Field("_direction", &ParticleStream::_direction)
        .Field("_speed", &ParticleStream::_speed)
        .Field("_pull", &ParticleStream::_pull)
        .Field("_size", &ParticleStream::_size)
        .Field("_turn", &ParticleStream::_turn)
        .Field("_growth", &ParticleStream::_growth)
        .Field("_seconds", &ParticleStream::_seconds)
        .Field("_isTurnedToItsWay", &ParticleStream::_isTurnedToItsWay)
        .Operation("Play", &ParticleStream::Play)
        .Operation("Stop", &ParticleStream::Stop)
        .Operation("Emit", &ParticleStream::Emit);
}

void ParticleStream::Emit(int count)
{
    for (int i = 0; i < count; ++i)
        EmitOne();
}

void ParticleStream::EmitOne()
{
    const auto draw = [](Range range) { return Engine::Random::Range(range.X, range.Y); };
    const auto& place = GetTransform().GetMatrix();
    const float angle = draw(_direction) * Engine::DegreesToRadians;
    // _source is half the size of the area: an X of 2 gives starts from -2 to 2.
    const Engine::Vector2 start { draw({ -_source.X, _source.X }), draw({ -_source.Y, _source.Y }) };
    // Normalized so that the object's scale doesn't change the speed.
    const auto way = place.Direction(Engine::Vector2 { std::cos(angle), std::sin(angle) }).Normalized();
    _particles.push_back({ .Place = place.Point(start).Flat(),
        .Way = way.Flat() * draw(_speed),
        .Size = draw(_size),
        .Turn = draw(_turn),
        .Seconds = draw(_seconds) });
}

void ParticleStream::OnMotion()
{
    // After a stop, or an Emit while stopped, this goes on until the last particle is gone.
    if (!_isPlaying && _particles.empty())
        return;
    const float seconds = Engine::Clock::GetDelta();
    // Parts of a particle are carried over: at 20 a second and frames of 0.03 seconds, _due
    // reaches 0.6 and emits none, then reaches 1.2, emits one and keeps 0.2. Stopping clears it.
    _due = _isPlaying ? _due + seconds * _perSecond : 0;
    Emit(int(_due));
    _due -= std::floor(_due);
    for (auto& particle : _particles) {
        particle.Way += _pull * seconds;
        particle.Place += particle.Way * seconds;
        // Age is the share of its life that is over: with 2 seconds to live, 0.1 seconds add 0.05.
        particle.Age += seconds / particle.Seconds;
    }
    // Gone before Fill, where an age past 1 would make alpha negative.
    std::erase_if(_particles, [](const auto& particle) { return particle.Age >= 1; });
    MarkChanged();
}

void ParticleStream::Fill(Engine::Mesh& mesh, const Engine::Matrix&, const Engine::Color& tint)
{
    constexpr Engine::Rect Whole { -0.5f, -0.5f, 1, 1 };
    if (_pictures.empty())
        return;
    for (const auto& particle : _particles) {
        // Turn stays as drawn, so a particle keeps its picture: 130 with four pictures gives index
        // 2.
        const auto& picture = _pictures[size_t(particle.Turn) % _pictures.size()];
        const float size = particle.Size * Engine::Lerp(1.f, _growth, particle.Age);
        const float turn = _isTurnedToItsWay ? std::atan2(particle.Way.Y, particle.Way.X) / Engine::DegreesToRadians
                                             : particle.Turn;
        // Height by width, so a picture 100 wide and 50 high is drawn half as high as wide.
        const float shape = picture ? picture->Size.Y / picture->Size.X : 1;
        const auto place = Engine::Matrix::Of(
            particle.Place, Engine::Quaternion::AroundView(turn), Engine::Vector3(size, size * shape, 1));
        // Rises until age 0.125, is full until 0.6 and then falls; at 0.8 it is half.
        const float alpha = std::min({ particle.Age * 8, (1 - particle.Age) * 2.5f, 1.f });
        Engine::FillPicture(mesh, place, picture.Get(), Whole, tint.WithAlpha(tint.A * alpha), 1, Whole);
    }
}

}
