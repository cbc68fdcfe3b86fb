/*
 * Gives a body modifier its controller, which on applying calls back into the modifier's virtual
 * `Apply`; by default that puts the modifier on the pet's body.
 */
#include "game/pet/modifiers/PetBodyModifier.h"

#include "core/app/di/Instantiator.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

namespace {

    class PetBodyModifierController final : public PetModifierController {
    public:
        // The base is constructed before the member, so it gets `modifier` before that is moved
        // from.
        PetBodyModifierController(Engine::AssetRef<PetBodyModifier> modifier, PetController& pet)
            : PetModifierController(modifier, pet)
            , _modifier(std::move(modifier))
        {
        }

    private:
        void OnApply() override { _modifier->Apply(GetPet()); }

        Engine::AssetRef<PetBodyModifier> _modifier;
    };

}

std::shared_ptr<PetModifierController> PetBodyModifier::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<PetBodyModifierController>(Share(*this), pet);
}

void PetBodyModifier::Apply(PetController& pet) const { PutOn(pet.GetBody()); }

}
