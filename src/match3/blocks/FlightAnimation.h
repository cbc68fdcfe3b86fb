#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {
class MovementSequence;
}
namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// Plays the clip of the player beside it along the flight: half way, half of it has been played.
class FlightAnimation final : public Core::BaseBehaviour {
private:
    void OnEnabled() override;
    void OnUpdated(Core::MovementSequence&, float part);

    Engine::Ref<Engine::ClipPlayer> _player;
};

}
