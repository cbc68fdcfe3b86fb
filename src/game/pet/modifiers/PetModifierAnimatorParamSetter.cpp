/*
 * Hands the pet's animator to the described parameter setter; it overrides Apply rather than PutOn
 * because it needs the controller's animator, not the body.
 */
#include "game/pet/modifiers/PetModifierAnimatorParamSetter.h"

#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierAnimatorParamSetter);

void PetModifierAnimatorParamSetter::Describe(Engine::TypeBuilder<PetModifierAnimatorParamSetter>& type)
{
    type.Field("_animatorParameter", &PetModifierAnimatorParamSetter::_animatorParameter);
}

void PetModifierAnimatorParamSetter::Apply(PetController& pet) const { _animatorParameter->SetTo(*pet.GetAnimator()); }

}
