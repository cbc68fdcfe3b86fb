#pragma once

#include "match3/specials/SpecialPairCombinationProvider.h"

namespace Morvane::Match3 {

class ExplosiveSettings;
class FireworkSettings;
class LineBreakingSettings;

/// Base of those for a firework with another special chip.
class FireworkCombinationProvider : public SpecialPairCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<FireworkCombinationProvider>& type);

    /// Where the missiles leave it is as with a single firework.
    virtual float GetLaunchExplosionRadius() const;
    virtual const Engine::Ref<Engine::SceneObject>& GetLaunchEffect() const;

    Engine::AssetRef<Match3::FireworkSettings> FireworkSettings;
    Engine::AssetRef<Match3::ExplosiveSettings> ExplosiveSettings;
    Engine::Ref<Engine::SceneObject> MissilePresenterPrefab; ///< of a missile that no chip brings along
};

/// Three missiles, with a start of their own.
class FireworkDoubledCombinationProvider final : public FireworkCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<FireworkDoubledCombinationProvider>& type);

    float GetLaunchExplosionRadius() const override { return _launchExplosionRadius; }
    const Engine::Ref<Engine::SceneObject>& GetLaunchEffect() const override { return _launchExplosionEffectPrefab; }

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
    float _launchExplosionRadius = 1;
    Engine::Ref<Engine::SceneObject> _launchExplosionEffectPrefab;
};

/// A missile that explodes where it lands.
class FireworkBombCombinationProvider final : public FireworkCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<FireworkBombCombinationProvider>& type);

    ImpactTypeRef LandingExplosionImpactType;
    float LandingExplosionRadius = 2;
    Engine::Ref<Engine::SceneObject> LandingExplosionEffectPrefab;

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

/// A missile that clears a row or a column where it lands.
class FireworkLineBreakerCombinationProvider final : public FireworkCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<FireworkLineBreakerCombinationProvider>& type);

    Engine::AssetRef<Match3::LineBreakingSettings> LineBreakingSettings;

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

}
