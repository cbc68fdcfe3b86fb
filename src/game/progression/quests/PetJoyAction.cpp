/*
 * Makes the current pet happy, places an optional effect where it stands and then holds the step
 * for the set time. OnEnter ties the end of the step to the end of Enjoy, so without a pet the
 * step finishes without the wait.
 */
#include "game/progression/quests/PetJoyAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"
#include "game/pet/PetIdle.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetJoyAction);

void PetJoyAction::Describe(Engine::TypeBuilder<PetJoyAction>& type)
{
    type.Field("effect", &PetJoyAction::_effect).Field("seconds", &PetJoyAction::_seconds);
}

void PetJoyAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petManager, _instantiator);
}

Engine::Routine PetJoyAction::Enjoy()
{
    const auto pet = _petManager->GetCurrentPet();
    if (!pet)
        co_return;
    // A pet without PetIdle misses this part alone: the effect and the wait still follow.
    if (const auto joy = pet->GetObject().Get<PetIdle>())
        joy->BeHappy();
    // Below the machine, so that it goes with the activity.
    if (_effect)
        _instantiator->Instantiate(*_effect, pet->GetTransform().GetPosition(), &GetOwner());
    co_await Engine::Seconds(_seconds);
}

}
