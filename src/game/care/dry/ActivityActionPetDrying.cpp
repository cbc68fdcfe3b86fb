/*
 * Runs the drying step around a dryer whose animation serves as the measure of progress. While the
 * dryer blows, its Progressed event updates the pet's wetness and the bar, and the full bar ends
 * the wait in Dry. The hint points at the dryer whenever nobody is pressing.
 */
#include "game/care/dry/ActivityActionPetDrying.h"

#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/graphics/ParticleSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPetDrying);

void ActivityActionPetDrying::Describe(Engine::TypeBuilder<ActivityActionPetDrying>& type)
{
    type.Base<CareStep>()
        .Field("dryerTemplate", &ActivityActionPetDrying::_dryerTemplate)
        .Field("dryerMoveAnimationExitTime", &ActivityActionPetDrying::_dryerMoveAnimationExitTime)
        .Field("wetness", &ActivityActionPetDrying::_wetness)
        .Field("wetParticlesTagName", &ActivityActionPetDrying::_wetParticlesTagName);
}

Engine::Routine ActivityActionPetDrying::ActionRoutine()
{
    co_await Begin();
    co_await Dry();
    // Ends the blowing and the listening before the step completes; the dryer itself stays in view
    // until PutAway.
    _dryer->PutDown();
    co_await Complete();
    co_await PutAway(_dryer);
}

Engine::Routine ActivityActionPetDrying::Dry()
{
    _dryer = Spawn(*_dryerTemplate).Get<DryerController>();
    StopWetParticles();
    SpawnBar();
    co_await _dryer->Show();
    SpawnHint();
    PointAtDryer();
    _dryer->Progressed.Add(this, &ActivityActionPetDrying::UpdateDryingStageProgress);
    _dryer->TapStarted.Add(this, &ActivityActionPetDrying::HideHint);
    _dryer->TapFinished.Add(this, &ActivityActionPetDrying::PointAtDryer);
    co_await Engine::Until([this] { return Bar.GetValue() >= 1; });
    Remove(_wetParticlesObject);
}

void ActivityActionPetDrying::UpdateDryingStageProgress()
{
    // With an exit time of 0.8, a dryer that has gone 0.4 of its way gives 0.5; at 0.8 the pet is
    // dry.
    const float dried = _dryer->GetProgress() / _dryerMoveAnimationExitTime;
    _wetness.Show(GetPet(), dried);
    Bar.SetValue(dried);
}

void ActivityActionPetDrying::StopWetParticles()
{
    const auto found = Engine::World::Current().FindTagged(_wetParticlesTagName);
    // Without a name or a tagged object the reference stays empty.
    if (_wetParticlesTagName.empty() || found.empty())
        return;
    _wetParticlesObject = found.front();
    // Only the emitter is stopped here, and an object without one is accepted. The object itself
    // is removed once the pet is dry.
    if (const auto drops = _wetParticlesObject->Get<Engine::ParticleSystem>())
        drops->Stop();
}

}
