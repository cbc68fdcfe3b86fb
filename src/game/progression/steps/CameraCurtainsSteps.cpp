/*
 * Moves the home curtains by way of one shared entry routine: the base class resolves the manager
 * and runs the step, and each derived class only picks the routine to be played.
 */
#include "game/progression/steps/CameraCurtainsSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/ui/home/CameraCurtainsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionShowCameraCurtains);
REGISTER_TYPE(ActivityActionHideCameraCurtains);

void BaseCameraCurtainsStep::Describe(Engine::TypeBuilder<BaseCameraCurtainsStep>& type)
{
    type.Field("finishImmediately", &BaseCameraCurtainsStep::_finishImmediately);
}

void BaseCameraCurtainsStep::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_curtains); }

void BaseCameraCurtainsStep::OnEnter()
{
    // The routine is handed over before the flag is looked at, so the movement is requested in
    // either case; with the flag set, the step merely stops waiting for it.
    FinishAfter(Move(*_curtains));
    if (_finishImmediately)
        Finish();
}

Engine::Routine ActivityActionShowCameraCurtains::Move(CameraCurtainsManager& curtains)
{
    return curtains.ShowRoutine();
}

Engine::Routine ActivityActionHideCameraCurtains::Move(CameraCurtainsManager& curtains)
{
    return curtains.HideRoutine();
}

}
