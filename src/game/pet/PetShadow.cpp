/*
 * Keeps its object at a fixed point in the space of its grandparent, the floor, without rotation,
 * although it hangs below the pet that moves.
 */
#include "game/pet/PetShadow.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PetShadow);

void PetShadow::OnStart() { _place = GetTransform().GetLocalPosition(); }

void PetShadow::OnLateUpdate()
{
    const auto* pet = GetTransform().GetParent();
    const auto* floor = pet ? pet->GetParent() : nullptr;
    // The exchange notes the pet's new version while comparing the old one, so an unmoved pet
    // costs no placing.
    if (!floor || std::exchange(_seen, pet->GetVersion()) == pet->GetVersion())
        return;
    GetTransform().SetPosition(floor->GetMatrix().Point(_place));
    GetTransform().SetRotation({});
}

}
