/*
 * Syncs the date at which a need is full with the saved state, as a UTC time.
 */
#include "game/needs/PetModifierTimedNeedState.h"

#include "core/state/State.h"
#include "core/state/synchronizers/ValueSynchronizers.h"

namespace Morvane::Game {

void PetModifierTimedNeedState::Sync(Core::State& state)
{
    Core::DateTimeSynchronizerWithKind utc(Engine::DateTimeKind::Utc, "FullRatioDate");
    state.Sync("FullRatioDate", _fullRatioDate, utc);
}

}
