/*
 * Sets an integer parameter of the animator to a random number on each entry to the state. The
 * bounds and the parameter's name come from content.
 */
#include "core/blocks/animation/AnimationIntParameterRandomization.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimationIntParameterRandomization);

void AnimationIntParameterRandomization::Describe(Engine::TypeBuilder<AnimationIntParameterRandomization>& type)
{
    type.Field("_variableName", &AnimationIntParameterRandomization::_variableName)
        .Field("_min", &AnimationIntParameterRandomization::_min)
        .Field("_max", &AnimationIntParameterRandomization::_max);
}

void AnimationIntParameterRandomization::OnStateEnter(Engine::Animator& animator, const Engine::AnimatorState&) const
{
    // The upper bound is left out: 0 and 3 give 0, 1 or 2, while 2 and 2 give 2.
    animator.SetInteger(_variableName, Engine::Random::Range(_min, _max));
}

}
