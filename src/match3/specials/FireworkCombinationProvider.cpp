/*
 * Describes the settings of the firework pairs to the engine and creates the matching combination
 * for two chips. The base supplies the shared settings and the launch look of a single firework;
 * the doubled provider replaces that look with its own. Each combination receives its provider by
 * reference and reads the settings from it during planning, launch and landing, so the provider
 * has to outlive it.
 */
#include "match3/specials/FireworkCombinationProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/ExplosiveSettings.h"
#include "match3/specials/FireworkBombCombination.h"
#include "match3/specials/FireworkDoubledCombination.h"
#include "match3/specials/FireworkLineBreakerCombination.h"
#include "match3/specials/FireworkSettings.h"
#include "match3/specials/LineBreakingSettings.h"

namespace Morvane::Match3 {

// The shared base is not registered; its fields reach these types through Base in their
// descriptions.
REGISTER_TYPE(FireworkDoubledCombinationProvider);
REGISTER_TYPE(FireworkBombCombinationProvider);
REGISTER_TYPE(FireworkLineBreakerCombinationProvider);

void FireworkCombinationProvider::Describe(Engine::TypeBuilder<FireworkCombinationProvider>& type)
{
    // The strings are independent of the member names: FireworkSettings is described as
    // _fireworkSettings, so renaming the member leaves the described name as it is.
    type.Base<SpecialPairCombinationProvider>()
        .Field("_fireworkSettings", &FireworkCombinationProvider::FireworkSettings)
        .Field("_explosiveSettings", &FireworkCombinationProvider::ExplosiveSettings)
        .Field("_missilePresenterPrefab", &FireworkCombinationProvider::MissilePresenterPrefab);
}

float FireworkCombinationProvider::GetLaunchExplosionRadius() const { return FireworkSettings->LaunchExplosionRadius; }

// The reference points into the settings asset, so it is good only as long as that asset is.
const Engine::Ref<Engine::SceneObject>& FireworkCombinationProvider::GetLaunchEffect() const
{
    return FireworkSettings->LaunchExplosionEffectPrefab;
}

void FireworkDoubledCombinationProvider::Describe(Engine::TypeBuilder<FireworkDoubledCombinationProvider>& type)
{
    using Provider = FireworkDoubledCombinationProvider;
    // The inherited _fireworkSettings is still needed here: the overrides replace only radius and
    // effect, while the impact types of launch and missiles come from there.
    type.Base<FireworkCombinationProvider>()
        .Field("_launchExplosionRadius", &Provider::_launchExplosionRadius)
        .Field("_launchExplosionEffectPrefab", &Provider::_launchExplosionEffectPrefab);
}

// The target must be a firework too, since the combination takes a missile from its
// FireworkChipComponent.
std::shared_ptr<Combination> FireworkDoubledCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<FireworkDoubledCombination>(source, target, *this);
}

void FireworkBombCombinationProvider::Describe(Engine::TypeBuilder<FireworkBombCombinationProvider>& type)
{
    using Provider = FireworkBombCombinationProvider;
    type.Base<FireworkCombinationProvider>()
        .Field("_landingExplosionImpactType", &Provider::LandingExplosionImpactType)
        .Field("_landingExplosionRadius", &Provider::LandingExplosionRadius)
        .Field("_landingExplosionEffectPrefab", &Provider::LandingExplosionEffectPrefab);
}

std::shared_ptr<Combination> FireworkBombCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<FireworkBombCombination>(source, target, *this);
}

void FireworkLineBreakerCombinationProvider::Describe(Engine::TypeBuilder<FireworkLineBreakerCombinationProvider>& type)
{
    // These settings supply the impact type for either orientation and configure both the rays and
    // their presentation.
    type.Base<FireworkCombinationProvider>().Field(
        "_lineBreakingSettings", &FireworkLineBreakerCombinationProvider::LineBreakingSettings);
}

// The target must have a LineBreakingComponent, because the combination's constructor reads the
// orientation from it.
std::shared_ptr<Combination> FireworkLineBreakerCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<FireworkLineBreakerCombination>(source, target, *this);
}

}
