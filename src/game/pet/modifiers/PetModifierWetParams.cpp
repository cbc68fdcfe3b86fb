/*
 * Makes the pet look wet and drip. On applying, the controller sets the wet factor on the
 * renderers through the PutOn inherited from PetFactorModifier, then hangs a particle object on
 * the pet. The controller remembers that object so that it can remove it when disposed of.
 */
#include "game/pet/modifiers/PetModifierWetParams.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierWetParams);

namespace {

    class PetModifierWetController final : public PetModifierController {
    public:
        PetModifierWetController(Engine::AssetRef<PetModifierWetParams> modifier, PetController& pet)
            : PetModifierController(modifier, pet)
            , _modifier(std::move(modifier))
        {
        }

    private:
        // Both OnApply and Dispose use the instantiator, so it must be resolved before either
        // runs.
        void InjectDependencies(Core::DependencyContainer& container) override { container.Resolve(_instantiator); }
        void OnApply() override
        {
            _modifier->PutOn(GetPet().GetBody());
            // The drops become a child of the pet's object. GetWetParticles dereferences its
            // field, so the particle template must be set.
            _drops = _instantiator->Instantiate(
                _modifier->GetWetParticles(), &GetPet().GetObject(), Engine::Placement::KeepLocal);
        }
        // Takes away the drops alone; the wet factor is not reset here.
        void Dispose() override { _instantiator->DisposeGameObject(_drops); }

        Engine::AssetRef<PetModifierWetParams> _modifier;
        Engine::Ref<Core::Instantiator> _instantiator;
        Engine::Ref<Engine::SceneObject> _drops;
    };

}

void PetModifierWetParams::Describe(Engine::TypeBuilder<PetModifierWetParams>& type)
{
    type.Field("_rendererNames", &PetModifierWetParams::_rendererNames)
        .Field("_wetFactorParamName", &PetModifierWetParams::_factorName)
        .Field("_wetFactor", &PetModifierWetParams::_factor)
        .Field("_wetParticles", &PetModifierWetParams::_wetParticles);
}

std::shared_ptr<PetModifierController> PetModifierWetParams::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<PetModifierWetController>(Share(*this), pet);
}

}
