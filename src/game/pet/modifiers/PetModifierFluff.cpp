/*
 * Grows tufts on the pet's skin at vertices picked by groups. CreateController makes a controller
 * that, once applied, turns on precise collisions for the body and then has the modifier put the
 * tufts on. The controller keeps the collision hold until it is disposed of.
 */
#include "game/pet/modifiers/PetModifierFluff.h"

#include "core/app/di/Instantiator.h"
#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "game/pet/FluffController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetFluffContainer.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierFluff);

namespace {

    class PetFluffModifierController final : public PetModifierController {
    public:
        // The base is built first, from the modifier as an lvalue; only then is the reference
        // moved into the member.
        PetFluffModifierController(Engine::AssetRef<PetModifierFluff> modifier, PetController& pet)
            : PetModifierController(modifier, pet)
            , _modifier(std::move(modifier))
        {
        }

    private:
        void OnApply() override
        {
            // Taken before the tufts are made, and kept in a field because a local hold would end
            // with this method.
            _precisedCollisions = GetPet().GetBody().EnablePrecisedCollisions();
            _modifier->PutOn(GetPet().GetBody());
        }
        // Assigning an empty hold gives up the one taken in OnApply.
        void Dispose() override { _precisedCollisions = {}; }

        Engine::AssetRef<PetModifierFluff> _modifier;
        Core::Hold _precisedCollisions; ///< the tufts follow the skin
    };

}

void PetModifierFluff::VerticesGroupBind::Describe(Engine::TypeBuilder<VerticesGroupBind>& type)
{
    type.Field("_verticesGroup", &VerticesGroupBind::VerticesGroup)
        .Field("_fluffTemplate", &VerticesGroupBind::Template);
}

void PetModifierFluff::Describe(Engine::TypeBuilder<PetModifierFluff>& type)
{
    type.Field("_spawnData", &PetModifierFluff::_spawnData)
        .Field("_scaleCurve", &PetModifierFluff::_scaleCurve)
        .Field("_angleRangeMin", &PetModifierFluff::_angleRangeMin)
        .Field("_angleRangeMax", &PetModifierFluff::_angleRangeMax);
}

std::shared_ptr<PetModifierController> PetModifierFluff::CreateController(
    Core::Instantiator& instantiator, PetController& pet)
{
    return instantiator.InstantiateObject<PetFluffModifierController>(Share(*this), pet);
}

void PetModifierFluff::PutOn(PetBody& body) const
{
    const auto container = body.GetObject().Get<PetFluffContainer>();
    const auto model = body.GetObject().Get<Engine::ModelRenderer>()->GetModel();
    // Groups of 3 and 2 vertices give 5 tufts, and a vertex found by both groups gets one from
    // each. The lean is drawn anew for each tuft, while the curve is the same for all.
    for (const auto& [group, tuft] : _spawnData)
        for (const size_t vertex : group->Find(*model))
            body.PutOn(*tuft, container->GetFluffsParent())
                .Get<FluffController>()
                ->Initialize(
                    vertex, body, *container, _scaleCurve, Engine::Random::Range(_angleRangeMin, _angleRangeMax));
}

}
