#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "match3/specials/SpecialPairCombinationProvider.h"

#include <string>

namespace Morvane::Match3 {

class ExplosiveSettings;
class HapticType;

/// Base of those for two equal chips that explode as one.
class DoubledExplosionCombinationProvider : public SpecialPairCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<DoubledExplosionCombinationProvider>& type);

    ImpactTypeRef ImpactType;
    Engine::AssetRef<Match3::HapticType> HapticType;
    Engine::AssetRef<ExplosiveSettings> Settings;
    Core::GameControlsModeRef ActivationMode;
    /// The two chips as one; it explodes when its clip has been played.
    Engine::Ref<Engine::SceneObject> DoubledChipPrefab;
    Engine::Ref<Engine::SceneObject> ExplosionEffectPrefab;
    Engine::Ref<Engine::SceneObject> TintEffectPrefab; ///< over the board meanwhile; goes by itself
    std::string GridShakeAnimName = "BigShake";
};

class BombDoubledCombinationProvider final : public DoubledExplosionCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<BombDoubledCombinationProvider>& type);

    int ExplosionOffset = 2; ///< in columns and rows to each side

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

class RainbowDoubledCombinationProvider final : public DoubledExplosionCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<RainbowDoubledCombinationProvider>& type);

    float ExplosionRadius = 10;
    float ExplosionImmediateRadius = 0;

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

}
