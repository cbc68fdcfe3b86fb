#pragma once

#include "engine/Ref.h"
#include "game/pet/modifiers/PetLookModifiers.h"

namespace Morvane::Game {

/// The pet is wet, and drips as long as it has this.
class PetModifierWetParams final : public PetFactorModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierWetParams>& type);

    std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) override;

    const Engine::SceneObject& GetWetParticles() const { return *_wetParticles; }

private:
    Engine::Ref<Engine::SceneObject> _wetParticles;
};

}
