/*
 * Ties a modifier to its pet and turns the first Apply() on an active pet into OnApply().
 */
#include "game/pet/PetModifierController.h"

#include "game/pet/PetController.h"

namespace Morvane::Game {

PetModifierController::PetModifierController(Engine::AssetRef<PetModifier> modifier, PetController& pet)
    : _modifier(std::move(modifier))
    , _pet(pet)
{
}

void PetModifierController::Apply()
{
    if (_isApplied || !_pet->IsActiveAndEnabled())
        return;
    // Set before OnApply(), so a nested Apply() does nothing.
    _isApplied = true;
    OnApply();
}

}
