#pragma once

#include "core/presentation/animation/AnimatorParameterSetter.h"
#include "game/pet/modifiers/PetBodyModifier.h"

namespace Morvane::Game {

/// Changes a parameter of the pet's animator, such as its mood.
class PetModifierAnimatorParamSetter final : public PetBodyModifier {
public:
    static void Describe(Engine::TypeBuilder<PetModifierAnimatorParamSetter>& type);

    void Apply(PetController& pet) const override;

private:
    Engine::AssetRef<Core::BaseAnimatorParameterSetter> _animatorParameter;
};

}
