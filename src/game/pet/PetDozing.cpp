#include "game/pet/PetDozing.h"

#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/input/Pointers.h"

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
    constexpr double JustNow = 0.2;
    const auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    const bool isAlone = !pointers.IsAnyPressed() && !pointers.GetHover(JustNow);
    _secondsAlone = isAlone ? _secondsAlone + Engine::Clock::GetDelta() : 0;
    _animator->SetBool(_paramName, _secondsAlone > _secondsAwake);
}

void PetDozing::Dream()
{
    if (_isWatched)
        _dreams->Emit(1);
}

}
