/*
 * Registers the firework's settings asset and binds its fields to names for the engine's type
 * system. There is no logic here; the defaults stand in the class.
 */
#include "match3/specials/FireworkSettings.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkSettings);

void FireworkSettings::Describe(Engine::TypeBuilder<FireworkSettings>& type)
{
    // The names are separate strings, spelled differently from the members: renaming
    // MissileImpactValue in C++ leaves "_missileImpactValue" as it is.
    type.Field("_missileImpactType", &FireworkSettings::MissileImpactType)
        .Field("_missileHapticImpactType", &FireworkSettings::MissileHapticImpactType)
        .Field("_missileImpactValue", &FireworkSettings::MissileImpactValue)
        .Field("_launchExplosionImpactType", &FireworkSettings::LaunchExplosionImpactType)
        .Field("_launchExplosionRadius", &FireworkSettings::LaunchExplosionRadius)
        .Field("_launchExplosionEffectPrefab", &FireworkSettings::LaunchExplosionEffectPrefab)
        .Field("_impactUnlockDelay", &FireworkSettings::ImpactUnlockDelay);
}

}
