#pragma once

#include "game/care/CareStep.h"
#include "game/care/PetLook.h"

namespace Morvane::Game {

/// A drop for each of the pet's eyes makes it bright again.
class ActivityActionEyesRinsing final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionEyesRinsing>& type);

private:
    struct Eye {
        static void Describe(Engine::TypeBuilder<Eye>& type);

        std::string Point; ///< of the pet's body
        PetLook Sickness;
    };

    Engine::Routine ActionRoutine() override;
    Engine::Routine Heal(PetLook sickness);

    std::vector<Eye> _eyes;
    Engine::Ref<Engine::SceneObject> _dropperTemplate;
    Engine::Vector2 _dropperOffset; ///< from the eye, in the world
    float _dropperGoToNextTargetDelay = 0.5f; ///< seconds
    float _eyesCleanUpTime = 0; ///< seconds
    std::string _reactTriggerName; ///< of the pet's animator
};

}
