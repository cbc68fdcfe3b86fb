#include "game/care/trim/ActivityActionTrimming.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "game/care/trim/Trimmer.h"
#include "game/care/trim/TrimmerController.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionTrimming);

void ActivityActionTrimming::Describe(Engine::TypeBuilder<ActivityActionTrimming>& type)
{
    type.Base<CareStep>()
        .Field("trimmerTemplate", &ActivityActionTrimming::_trimmerTemplate)
        .Field("progressFloatVariable", &ActivityActionTrimming::_progressFloatVariable);
}

void ActivityActionTrimming::OnInject(Core::DependencyContainer& container)
{
    _progress = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_progressFloatVariable);
}

Engine::Routine ActivityActionTrimming::ActionRoutine()
{
    co_await Begin();
    co_await Trim();
    co_await Complete();
}

Engine::Routine ActivityActionTrimming::Trim()
{
    _precisedCollisions = GetPet().EnablePrecisedCollisions();
    const auto tool = Spawn(*_trimmerTemplate).Get<TrimmerController>();
    SpawnBar();
    co_await tool->Show();
    SpawnHint(*tool);
    tool->GetTrimmer().Progressed.Add(this, &ActivityActionTrimming::OnProgress);
    co_await Engine::Until([tool] { return tool->GetTrimmer().IsDone(); });
    co_await PutAway(tool);
    _precisedCollisions.Release();
}

void ActivityActionTrimming::OnProgress(float progress)
{
    _progress->SetValue(progress);
    Bar.SetValue(progress);
}

}
