#pragma once

#include "game/care/CareStep.h"

namespace Morvane::Game {

/// One drop on the pet, and all its fleas jump off.
class ActivityActionFleaDrops final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionFleaDrops>& type);

private:
    Engine::Routine ActionRoutine() override;
    /// The last one first.
    Engine::Routine DriveOutFleas();

    Engine::Ref<Engine::SceneObject> _dropsTemplate;
    Engine::Vector2 _dropperTargetPosition; ///< in the world
    std::string _fleaTag;
    Engine::Ref<Engine::SceneObject> _fleaTreatmentParticleEffect;
};

}
