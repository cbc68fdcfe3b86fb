/*
 * Makes the greeting a step of a state machine: entering it starts Greet, whose routine decides
 * when the step finishes.
 */
#include "game/pet/PetGreetingAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetGreeting.h"

namespace Morvane::Game {

REGISTER_TYPE(PetGreetingAction);

void PetGreetingAction::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_greeting); }

void PetGreetingAction::OnEnter() { FinishAfter(_greeting->Greet()); }

}
