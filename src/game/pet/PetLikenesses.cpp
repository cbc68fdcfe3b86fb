/*
 * Copies a pet's modifiers and the current render values of its parts into a map, and later writes
 * them onto another body with the same pet GUID.
 */
#include "game/pet/PetLikenesses.h"

#include "game/pet/PetBody.h"

namespace Morvane::Game {

REGISTER_TYPE(PetLikenesses);

void PetLikenesses::Remember(const PetBody& pet, const std::vector<Engine::AssetRef<PetModifier>>& modifiers)
{
    auto& likeness = _likenesses[pet.GetPetId()->GetGuid()];
    likeness.Modifiers = modifiers;
    for (const auto& [name, part] : pet.GetRenderers())
        likeness.Parts[name] = part->GetCurrent();
}

void PetLikenesses::PutOn(PetBody& body) const
{
    const auto found = _likenesses.find(body.GetPetId()->GetGuid());
    if (found == _likenesses.end())
        return;
    body.TakeOff();
    for (const auto& modifier : found->second.Modifiers)
        modifier->PutOn(body);
    // Comes after the modifiers, so the remembered values win wherever a modifier has changed the
    // same part.
    for (const auto& [name, values] : found->second.Parts)
        body.GetRenderer(name).GetCurrent() = values;
}

}
