#pragma once

#include "game/care/CareStep.h"
#include "game/care/PetLook.h"
#include "game/care/dry/DryerController.h"

namespace Morvane::Game {

/// The player blows the wet pet dry.
class ActivityActionPetDrying final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetDrying>& type);

private:
    Engine::Routine ActionRoutine() override;
    Engine::Routine Dry();

    void PointAtDryer() { Hint.PointAt(_dryer->GetUiTransformTarget()); }
    void UpdateDryingStageProgress();
    void StopWetParticles();

    Engine::Ref<Engine::SceneObject> _dryerTemplate;
    float _dryerMoveAnimationExitTime = 1; ///< the part of the dryer's way after which the pet is dry
    PetLook _wetness;
    std::string _wetParticlesTagName; ///< of what drips from the pet; empty: that is left alone

    Engine::Ref<DryerController> _dryer;
    Engine::Ref<Engine::SceneObject> _wetParticlesObject;
};

}
