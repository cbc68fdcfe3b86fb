#pragma once

#include "game/care/CareCounter.h"
#include "game/care/CareStep.h"

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Game {

class MagnifyingGlassController;
class PetRotator;

/// The player looks for what hurts the pet, with a magnifying glass. What is found stays on the pet.
class ActivityActionPetExamination final : public CareStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPetExamination>& type);

private:
    using Things = std::vector<Engine::Ref<Engine::SceneObject>>;

    /// One kind of things that can be found.
    struct Search {
        static void Describe(Engine::TypeBuilder<Search>& type);

        explicit Search(std::string tag)
            : Tag(std::move(tag))
        {
        }

        void ShowCount() { Counter.SetCount(RequiredCount - int(Left.size()), RequiredCount); }

        std::string Tag;
        CareCounter Counter;
        Things Left;
        int RequiredCount = 0;
    };

    Engine::Routine ActionRoutine() override;
    std::optional<Engine::Vector2> FindWork() const override;
    void OnDispose() override;

    void BeginSearch(Search& search);
    Engine::Routine TurnBack();
    /// All that is still to be found.
    Things GetTargets() const;
    void TargetDetected(Engine::SceneObject& target);
    void Find(Engine::SceneObject& target);

    Search _wounds { "Wound" };
    Search _mites { "Mite" };
    Engine::Ref<Engine::SceneObject> _magnifyingGlass;
    Engine::Ref<Engine::SceneObject> _foundEffect;
    float _detectionTimer = 1; ///< seconds that the glass must rest on something
    Engine::Ref<Core::SimpleAnimation> _rotatorAnimation; ///< of the buttons that turn the pet
    Engine::Ref<PetRotator> _petRotator;
    float _rotateToZeroSpeed = 500; ///< degrees a second

    Engine::Ref<MagnifyingGlassController> _glass;
    Engine::Ref<Engine::SceneObject> _currentTarget;
    float _detectionTime = 0; ///< seconds on this target
};

}
