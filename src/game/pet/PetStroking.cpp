/*
 * Raises an event for stroking, at most once in each `_secondsBetween`.
 */
#include "game/pet/PetStroking.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetStroking);

void PetStroking::Describe(Engine::TypeBuilder<PetStroking>& type)
{
    type.Field("_condition", &PetStroking::_condition)
        .Field("_secondsBetween", &PetStroking::_secondsBetween)
        .Field("_stroked", &PetStroking::_stroked)
        .Operation("Stroke", &PetStroking::Stroke);
}

void PetStroking::Stroke()
{
    const double now = Engine::Clock::GetTime();
    // A refused call does not move `_lastTime`: with 0.6 seconds between, calls at 10.0, 10.3 and
    // 10.7 raise the event at 10.0 and 10.7.
    if (!_condition->ShouldBeActive() || now - _lastTime < _secondsBetween)
        return;
    _lastTime = now;
    _stroked.Raise();
}

}
