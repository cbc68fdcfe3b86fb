#include "game/pet/modifiers/PetBodyModifier.h"

#include "core/app/di/Instantiator.h"
#include "game/pet/PetModifierController.h"

namespace Morvane::Game {

namespace {

    class PetBodyModifierController final : public PetModifierController {
    public:
        PetBodyModifierController(
            Engine::AssetRef<PetBodyModifier> modifier, PetController& pet, Core::Instantiator& instantiator)
            : PetModifierController(modifier, pet)
            , _modifier(std::move(modifier))
            , _instantiator(instantiator)
        {
        }

    private:
        void OnApply() override { _modifier->PutOn(GetPet(), *_instantiator); }

        Engine::AssetRef<PetBodyModifier> _modifier;
        Engine::Ref<Core::Instantiator> _instantiator;
    };

}

std::shared_ptr<PetModifierController> PetBodyModifier::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject(std::make_shared<PetBodyModifierController>(Share(*this), pet, instantiator));
}

}
