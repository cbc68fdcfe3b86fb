/*
 * Keeps a chip's health, lowers it by impacts of accepted types and tells listeners when it
 * changes. Level data supplies only the maximum; the current value is set from it afterwards, in
 * OnBuildingLevelSynchronized or Init.
 */
#include "match3/board/chip/HealthController.h"

#include "core/state/State.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HealthController);

void HealthController::Describe(Engine::TypeBuilder<HealthController>& type)
{
    type.Field("_maxHealth", &HealthController::_maxHealth).Field("_impactTypes", &HealthController::_impactTypes);
}

void HealthController::SetValue(int value)
{
    if (_value == value)
        return;
    // Stored before the event, so handlers that call GetValue see the new health.
    _value = value;
    ValueChanged.Raise(value);
}

int HealthController::OnHealthImpacting(int impactValue, const ImpactType& type)
{
    if (!CanBeImpacted(type))
        return impactValue;
    // Damage is negative. Health 2 hit by -3 gives -1: health stops at 0 and -1 goes on. Health 2
    // hit by -1 keeps 1, and the whole -1 goes on.
    const int left = _value + impactValue;
    SetValue(std::max(left, 0));
    return left < 0 ? left : impactValue;
}

void HealthController::Sync(Core::State& state) { state.Sync("max_health", _maxHealth, MaxHealthDefault); }

}
