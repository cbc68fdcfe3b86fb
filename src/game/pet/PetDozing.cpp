/*
 * Counts how long the player has been away and sets the animator's flag once that passes the
 * limit. The animation of the sleep calls back for single dream particles, which come only while
 * the window has focus.
 */
#include "game/pet/PetDozing.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/input/PlayerPresence.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(PetDozing);

void PetDozing::Describe(Engine::TypeBuilder<PetDozing>& type)
{
    type.Field("_animator", &PetDozing::_animator)
        .Field("_paramName", &PetDozing::_paramName)
        .Field("_dreams", &PetDozing::_dreams)
        .Field("_secondsAwake", &PetDozing::_secondsAwake)
        .Operation("Dream", &PetDozing::Dream);
}

void PetDozing::OnUpdate()
{
    const auto& player = Engine::World::Current().GetSystem<Engine::PlayerPresence>();
    // Grows by frame time from the 0 set on enabling, so a player already away for 200 seconds
    // still sees 30 more pass first. His return lowers the other value, and the pet wakes.
    _secondsAlone = std::min(_secondsAlone + Engine::Clock::GetDelta(), float(player.GetSecondsAway()));
    _animator->SetBool(_paramName, _secondsAlone > _secondsAwake);
}

void PetDozing::Dream()
{
    if (_isWatched)
        _dreams->Emit(1);
}

}
