#pragma once

#include "engine/Routine.h"
#include "engine/SceneObject.h"
#include "game/care/train/SwipeSide.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Animator;
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

class TrainingUiElement;

/// A trick that the pet learns by a row of swipes.
class TrainingElement final {
public:
    static void Describe(Engine::TypeBuilder<TrainingElement>& type);

    const Engine::SceneObject& GetUiElementTemplate() const { return *_uiElementTemplate; }

    /// Lasts until the player has swiped the whole row. A wrong swipe begins it anew.
    Engine::Routine WaitForRightGesture(
        Engine::Ref<Engine::Animator> pet, Engine::Ref<TrainingUiElement> uiElement) const;

private:
    Engine::Ref<Engine::SceneObject> _uiElementTemplate;
    std::vector<SwipeSide> _swipeSides;
    std::vector<Engine::Ref<Engine::SceneObject>> _tutorialHands; ///< one for each swipe
    std::string _successAnimationTrigger = "IdleInteraction1";
    std::string _failAnimationTrigger = "Training_surprised_reaction";
    float _minDistanceForSwipe = 10; ///< points of the screen
};

}
