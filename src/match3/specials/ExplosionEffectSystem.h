#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Easing.h"
#include "engine/Vector.h"

#include <vector>

namespace Morvane::Engine {
class Renderer;
}

namespace Morvane::Match3 {

class GridSystem;

/// Shock waves run from explosions over the board and push the pictures of the chips outwards for a moment. What is
/// held in its place, lies inside another chip or is blown up itself stays where it is.
class ExplosionEffectSystem final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    struct EffectSettings {
        static void Describe(Engine::TypeBuilder<EffectSettings>& type);

        float GetTransformationRadius() const { return MaxRadius + TransformationDistance; }

        float DisplacementMin = 0.1f;
        float DisplacementMax = 0.5f;
        Engine::Easing DisplacementEasing;
        float MinRadius = 0.78f; ///< what lies nearer is blown up itself, and not pushed
        float MaxRadius = 2;
        float TransformationDistance = 1; ///< how far the wave runs beyond that
        float Speed = 6;
        Engine::Easing RadiusEasing;
    };

    class Effect {
    public:
        Effect(Engine::Vector3 origin, const EffectSettings& settings, Engine::Handler<> expired);

        /// True when it is over; then it has told so.
        bool Update(float delta);
        Engine::Vector3 GetOrigin() const { return _origin; }
        const Engine::Handler<>& GetExpired() const { return _expired; }
        float GetRadius() const { return _radius; }
        bool IsInMinRadius(Engine::Vector3 position) const;
        /// How far it pushes what is there.
        Engine::Vector2 GetPush(Engine::Vector3 position) const;

    private:
        Engine::Vector3 _origin;
        EffectSettings _settings;
        Engine::Handler<> _expired;
        float _time = 0;
        float _lifetime;
        float _radius;
        float _strength = 0;
    };

    static void Describe(Engine::TypeBuilder<ExplosionEffectSystem>& type);

    /// When there are too many already, it is over at once.
    void CreateExplosion(Engine::Vector3 center, const EffectSettings& settings, Engine::Handler<> expired = {});
    const std::vector<Effect>& GetEffects() const { return _effects; }
    /// Whether an explosion is blowing up what is there.
    bool IsPositionInMinRadius(Engine::Vector3 position) const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    void PushChips();
    Engine::Vector2 GetPush(Engine::Vector3 position) const;

    Engine::Ref<GridSystem> _gridSystem;
    std::vector<Effect> _effects;
    std::vector<Engine::Ref<Engine::Renderer>> _pushed;
};

}
