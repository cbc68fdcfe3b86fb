#pragma once

#include "engine/Component.h"
#include "engine/Vector.h"

namespace Morvane::Game {

/// What animations change of a pet. Its own small life goes on with it: `PetIdle` brings both to the body.
class PetPose final : public Engine::Component {
public:
    static void Describe(Engine::TypeBuilder<PetPose>& type);

    Engine::Vector3 Chest; ///< degrees: down, round, aside
    Engine::Vector3 Head;
    Engine::Vector3 Ears; ///< of the left one; the right one mirrors it
    Engine::Vector3 LegLeft;
    Engine::Vector3 LegRight;
    Engine::Vector3 Tail;
    float Life = 1; ///< how much it swings and looks about by itself
    float Closed = 0; ///< eyes
    float Enjoying = 0; ///< closes them only while the player's hand is at work
    float Happy = 0; ///< the closed eyes smile
    float Sad = 0;
    float Laughing = 0;
    float Open = 0; ///< its mouth
    float Playful = 0; ///< big eyes, and paws that bat at what the player holds
};

}
