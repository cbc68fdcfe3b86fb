#pragma once

#include "engine/DateTime.h"
#include "game/pet/PetModifierState.h"

namespace Morvane::Game {

/// When a need will be full.
class PetModifierTimedNeedState final : public PetModifierState {
public:
    using PetModifierState::PetModifierState;

    /// The first moment of all when it was never set.
    Engine::DateTime GetFullRatioDate() const { return _fullRatioDate; }
    void SetFullRatioDate(Engine::DateTime date) { _fullRatioDate = date; }

private:
    void Sync(Core::State& state) override;

    Engine::DateTime _fullRatioDate { 0, Engine::DateTimeKind::Utc };
};

}
