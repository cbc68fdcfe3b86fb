/*
 * Gives the renderer handed over by the tweener base the gradient's colour at the given time.
 */
#include "core/blocks/animation/SimpleAnimationColorTweener.h"

namespace Morvane::Core {

REGISTER_TYPE(SimpleAnimationColorTweener);

void SimpleAnimationColorTweener::Describe(Engine::TypeBuilder<SimpleAnimationColorTweener>& type)
{
    // Names the base, so that its description is taken in beside the gradient.
    type.Base<SimpleAnimationTweener<Engine::Renderer>>().Field("_gradient", &SimpleAnimationColorTweener::_gradient);
}

void SimpleAnimationColorTweener::ApplyTweening(Engine::Renderer& target, float normalizedTime)
{
    target.SetColor(_gradient.Evaluate(normalizedTime));
}

}
