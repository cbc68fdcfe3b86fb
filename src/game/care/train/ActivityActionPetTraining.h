#pragma once

#include "game/care/CareStep.h"
#include "game/care/train/TrainingElement.h"

namespace Morvane::Engine {
class CanvasGroup;
class DragGesture;
}

namespace Morvane::Game {

/// The player teaches the pet three tricks by swipes, and rewards it with a cookie.
class ActivityActionPetTraining final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetTraining>& type);

private:
    Engine::Routine ActionRoutine() override;
    Engine::Routine Train();
    Engine::Routine ShowTricks();
    Engine::Routine GiveCookie();
    Engine::Routine LetGlide(Engine::Vector3 home);
    /// Squared.
    float GetCookieDistanceTo(Engine::Vector3 place) const;

    std::vector<TrainingElement> _trainingElements; ///< at least three; the first three are taught
    Engine::Ref<Engine::CanvasGroup> _trainingElementsUiParent;
    Engine::Ref<Engine::DragGesture> _cookie;
    Engine::Ref<Engine::Transform> _cookieTarget; ///< at the pet's mouth
    float _cookieDistance = 0; ///< squared, in the world: so near it is eaten
};

}
