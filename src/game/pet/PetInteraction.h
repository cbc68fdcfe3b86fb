#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"

#include <string>
#include <vector>

namespace Morvane::Game {

class PetManager;

/// Lets the pet at home answer with one of some animations, for instance when it is touched. Whatever another one has
/// asked for and the pet has not begun is forgotten.
class PetInteraction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetInteraction>& type);

    void PlayRandomIdleAnimation();
    void ResetAnimationTriggers();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override { Playing.Add(WhileEnabled(this), &PetInteraction::ResetAnimationTriggers); }

    /// One of them all is about to play.
    static inline Engine::Event<> Playing;

    std::vector<std::string> _eventTriggers; ///< of the pet's animator

    Engine::Ref<PetManager> _petManager;
};

/// Sets one trigger of the pet at home, for whoever can only call.
class PetAnimatorSetTrigger final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PetAnimatorSetTrigger>& type);

    void SetTrigger();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    std::string _trigger;

    Engine::Ref<PetManager> _petManager;
};

}
