#pragma once

#include "engine/Event.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <utility>
#include <vector>

namespace Morvane::Engine {

/// Lets small pictures fly out of its object: sparks, drops, hearts. Once out, each goes its own way through the world,
/// wherever the object moves. Nothing is done while none fly.
class ParticleSystem final : public Renderer {
public:
    static void Describe(TypeBuilder<ParticleSystem>& type);

    /// After the delay comes the burst, and then the stream until it is stopped.
    void Play();
    /// What flies already flies on.
    void Stop() { Component::Stop(_emitting); }
    void Emit(int count);
    void SetPictures(std::vector<AssetRef<Picture>> pictures) { _pictures = std::move(pictures); }

    /// Seconds before the first ones come.
    float GetDelay() const { return _delay; }
    /// The last one is gone, and no more will come.
    Event<> Stopped;

    Rect GetArea() const override { return {}; }

private:
    struct Particle {
        Vector2 Start;
        Vector2 Way; ///< in a second, at first
        float Size = 1;
        float Turn = 0; ///< degrees
        float Seconds = 1;
        float Unit = 1; ///< of its way and its size, in the world
        const Engine::Picture* Picture = nullptr;
        float Age = 0; ///< seconds
    };
    /// Two ends; each particle gets something between them.
    using Range = Vector2;

    void OnEnabled() override;
    void OnDisabled() override;
    void Fill(Mesh& mesh, const Matrix&, const Color& tint) override;

    Routine EmitAll();
    Routine Fly();
    void EmitOne(float direction);
    Matrix GetPlace(const Particle& particle, float part) const;
    float GetFading(float part) const;

    std::vector<AssetRef<Picture>> _pictures;
    bool _isInOwnUnits = false; ///< speed, pull and size grow with its object, as below a canvas
    bool _playOnWake = false; ///< whenever it is switched on
    float _delay = 0;
    int _burst = 0; ///< particles that come at once
    float _perSecond = 0;
    Vector2 _source; ///< half the sides of the place where they begin
    Range _direction { 0, 360 }; ///< degrees from the object's right
    Range _speed { 1, 2 };
    float _braking = 0; ///< the part of their speed that they lose on their way
    Vector2 _pull; ///< changes the way each second: weight, or wind
    Range _size { 0.2f, 0.4f };
    float _growth = 1; ///< how large they are at last
    Range _turn { 0, 360 }; ///< degrees
    float _tumbling = 0; ///< degrees that they turn over, to the side where they fly
    bool _isTurnedToItsWay = false;
    Range _seconds { 0.5f, 1 };
    Vector2 _fading { 0.125f, 0.4f }; ///< the parts of their time in which they appear and vanish
    float _secondsOfPicture = 0; ///< what flies slowly needs no new picture in each frame

    std::vector<Particle> _particles;
    RoutineHandle _emitting;
    RoutineHandle _flying;
};

}
