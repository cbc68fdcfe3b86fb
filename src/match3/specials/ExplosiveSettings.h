#pragma once

#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class CellProcessType;

/// How an explosion spreads.
class ExplosiveSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ExplosiveSettings>& type);

    /// Seconds for each cell of distance.
    float GetPerCellImpactDelay() const { return _perCellImpactDelay; }
    int GetImpactValue() const { return _impactValue; }
    /// How long the cells stay busy after the last hit.
    float GetAdditionalCellLockDuration() const { return _additionalCellLockDuration; }
    const Engine::AssetRef<CellProcessType>& GetExplosionCellProcessType() const { return _explosionCellProcessType; }

private:
    float _perCellImpactDelay = 0.1f;
    int _impactValue = -1;
    float _additionalCellLockDuration = 0;
    Engine::AssetRef<CellProcessType> _explosionCellProcessType;
};

}
