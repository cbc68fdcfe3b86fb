/*
 * Makes the combination that plays out a pair of equal explosive chips, with one provider for
 * bombs and one for rainbows. The base describes the fields both share, and each final provider
 * adds how far its explosion reaches. When a pair is combined, CreateInternal passes both chips
 * and the provider itself to the new combination, which thus has the tuning at hand.
 */
#include "match3/specials/DoubledExplosionCombinationProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/DoubledExplosionCombination.h"
#include "match3/specials/ExplosiveSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BombDoubledCombinationProvider);
REGISTER_TYPE(RainbowDoubledCombinationProvider);

void DoubledExplosionCombinationProvider::Describe(Engine::TypeBuilder<DoubledExplosionCombinationProvider>& type)
{
    using Provider = DoubledExplosionCombinationProvider;
    // The quoted keys are written apart from the C++ names, so renaming a member leaves them as
    // they are.
    type.Base<SpecialPairCombinationProvider>()
        .Field("_impactType", &Provider::ImpactType)
        .Field("_hapticType", &Provider::HapticType)
        .Field("_settings", &Provider::Settings)
        .Field("_activationMode", &Provider::ActivationMode)
        .Field("_doubledChipPrefab", &Provider::DoubledChipPrefab)
        .Field("_explosionEffectPrefab", &Provider::ExplosionEffectPrefab)
        .Field("_tintEffectPrefab", &Provider::TintEffectPrefab)
        .Field("_gridShakeAnimName", &Provider::GridShakeAnimName);
}

void BombDoubledCombinationProvider::Describe(Engine::TypeBuilder<BombDoubledCombinationProvider>& type)
{
    // With the default offset of 2 the square is 2 + 1 + 2 = 5 cells wide and high.
    type.Base<DoubledExplosionCombinationProvider>().Field(
        "_explosionOffset", &BombDoubledCombinationProvider::ExplosionOffset);
}

std::shared_ptr<Combination> BombDoubledCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<BombDoubledCombination>(source, target, *this);
}

void RainbowDoubledCombinationProvider::Describe(Engine::TypeBuilder<RainbowDoubledCombinationProvider>& type)
{
    // Both radii are floats, unlike the bomb's whole offset, so the reach needn't end on a full
    // cell.
    type.Base<DoubledExplosionCombinationProvider>()
        .Field("_explosionRadius", &RainbowDoubledCombinationProvider::ExplosionRadius)
        .Field("_explosionImmediateRadius", &RainbowDoubledCombinationProvider::ExplosionImmediateRadius);
}

std::shared_ptr<Combination> RainbowDoubledCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<RainbowDoubledCombination>(source, target, *this);
}

}
