#pragma once

#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"

#include <utility>
#include <vector>

namespace Morvane::Game {

/// Lets small pictures fly out of its object: drops, air, fur. Once out, each goes its own way through the world,
/// wherever the object moves. They fade in and out by themselves.
class ParticleStream final : public Engine::Renderer {
public:
    static void Describe(Engine::TypeBuilder<ParticleStream>& type);

    void Play() { _isPlaying = true; }
    /// What flies already flies on.
    void Stop() { _isPlaying = false; }
    void Emit(int count);
    void SetPictures(std::vector<Engine::AssetRef<Engine::Picture>> pictures) { _pictures = std::move(pictures); }

    Engine::Rect GetArea() const override { return {}; }

private:
    struct Particle {
        Engine::Vector2 Place;
        Engine::Vector2 Way; ///< in a second
        float Size = 1;
        float Turn = 0; ///< degrees
        float Seconds = 1;
        float Age = 0;
    };
    /// Two ends; each particle gets something between them.
    using Range = Engine::Vector2;

    void OnMotion() override;
    void Fill(Engine::Mesh& mesh, const Engine::Matrix&, const Engine::Color& tint) override;

    void EmitOne();

    std::vector<Engine::AssetRef<Engine::Picture>> _pictures;
    bool _isPlaying = false;
    float _perSecond = 20;
    Engine::Vector2 _source; ///< half the sides of the place where they begin
    Range _direction { 0, 360 }; ///< degrees from the object's right
    Range _speed { 1, 2 };
    Engine::Vector2 _pull; ///< changes the way each second: weight, or wind
    Range _size { 0.2f, 0.4f };
    Range _turn { 0, 360 }; ///< degrees
    float _growth = 1; ///< how large they are at last
    Range _seconds { 0.5f, 1 };
    bool _isTurnedToItsWay = false;

    std::vector<Particle> _particles;
    float _due = 0; ///< particles, since the last one
};

}
