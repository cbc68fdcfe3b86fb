#pragma once

#include "core/util/ScriptableObjectContainer.h"
#include "engine/content/AssetStore.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class PetBody;
class PetController;
class PetModifierController;
class PetModifierState;

/// Something that a pet can have: mud, fleas, a need. Saves name it by its GUID.
class PetModifier : public Core::BaseScriptableObject {
public:
    /// Puts it on this pet; the controller is injected and initialised.
    virtual std::shared_ptr<PetModifierController> CreateController(
        Core::Instantiator& instantiator, PetController& pet) = 0;
    /// What is seen of it on a body, in any place of the game. Most kinds show nothing.
    virtual void PutOn(PetBody&) const { }
    /// What is saved of it beyond its name. Most kinds have nothing, and throw a NotImplementedError.
    virtual std::shared_ptr<PetModifierState> CreateModifierState(Core::Instantiator& instantiator);

    /// A modifier as its own class, for those who keep it.
    template <class T>
    static Engine::AssetRef<T> Share(const T& modifier)
    {
        return Engine::AssetStore::Current().Load<T>(modifier.GetPath());
    }
};

/// All modifiers that saves may name.
class PetModifiersContainer final : public Core::ScriptableObjectContainer<PetModifier> { };

}
