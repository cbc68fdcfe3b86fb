#pragma once

#include "game/care/CareStep.h"

namespace Morvane::Game {

class ToothbrushController;

/// The player brushes the pet's teeth until all that sits on them is gone.
class ActivityActionTeethBrushing final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionTeethBrushing>& type);

    ActivityActionTeethBrushing()
        : CareStep("Dental")
    {
    }

private:
    Engine::Routine ActionRoutine() override;
    std::optional<Engine::Vector2> FindWork() const override;

    void OpenMouth();
    void CloseMouth();
    void OnTrailLeft(Engine::SceneObject& dirt);
    void OnSeekToothTouched();

    Engine::Ref<Engine::SceneObject> _toothbrushTemplate;
    std::string _openTeethParamName = "TeethBrush_OpenMouth"; ///< of the pet's animator
    std::string _reactTriggerName;

    Engine::Ref<ToothbrushController> _toothbrush;
};

}
