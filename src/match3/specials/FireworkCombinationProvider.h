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

    Engine::AssetRef<Match3::FireworkSettings> FireworkSettings;
    Engine::AssetRef<Match3::ExplosiveSettings> ExplosiveSettings;
};

/// Three missiles.
class FireworkDoubledCombinationProvider final : public FireworkCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<FireworkDoubledCombinationProvider>& type);

    Engine::Ref<Engine::SceneObject> MissilePresenterPrefab; ///< of the third one

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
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
