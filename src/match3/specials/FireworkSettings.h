#pragma once

#include "engine/Asset.h"
#include "engine/Ref.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Engine {
class SceneObject;
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class HapticType;

/// What a firework does where it starts and where it lands.
class FireworkSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<FireworkSettings>& type);

    ImpactTypeRef MissileImpactType;
    Engine::AssetRef<HapticType> MissileHapticImpactType;
    int MissileImpactValue = -1;
    ImpactTypeRef LaunchExplosionImpactType;
    float LaunchExplosionRadius = 1;
    Engine::Ref<Engine::SceneObject> LaunchExplosionEffectPrefab;
    float ImpactUnlockDelay = 0.3f; ///< how long the chip stays after the launch
};

}
