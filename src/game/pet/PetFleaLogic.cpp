/*
 * Drives a flea by two routines: one fires random animator triggers for as long as the flea lives
 * in the fur, the other ends that and drops the flea by a tween. Both work on the same animator,
 * so the second has to stop the first before it takes over.
 */
#include "game/pet/PetFleaLogic.h"

#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"

namespace Morvane::Game {

REGISTER_TYPE(PetFleaLogic);

void PetFleaLogic::Describe(Engine::TypeBuilder<PetFleaLogic>& type)
{
    type.Field("_randomSpeedRange", &PetFleaLogic::_randomSpeedRange)
        .Field("_animator", &PetFleaLogic::_animator)
        .Field("_animatorTriggers", &PetFleaLogic::_animatorTriggers)
        .Field("_defaultState", &PetFleaLogic::_defaultState)
        .Field("_fleaTransform", &PetFleaLogic::_fleaTransform)
        .Field("_fleaFallingTime", &PetFleaLogic::_fleaFallingTime)
        .Field("_fleaJumpLength", &PetFleaLogic::_fleaJumpLength)
        .Field("_fleaFallingDepth", &PetFleaLogic::_fleaFallingDepth)
        .Field("_jumpingCurve", &PetFleaLogic::_jumpingCurve)
        .Field("_fleaJump", &PetFleaLogic::_fleaJump);
}

Engine::Routine PetFleaLogic::Move()
{
    // Without triggers the routine ends at once, so the draw below has at least one to choose
    // from.
    while (!_animatorTriggers.empty()) {
        _animator->SetSpeed(_randomSpeedRange.GetRandomValue());
        co_await Engine::Reached(_animator, _defaultState);
        co_await Engine::NextFrame();
        _animator->SetTrigger(_animatorTriggers[size_t(Engine::Random::Range(0, int(_animatorTriggers.size())))]);
    }
}

Engine::Routine PetFleaLogic::FleaPerformJumpRoutine()
{
    // Otherwise Move would go on setting triggers, and the animator could overwrite the positions
    // that the tween sets.
    Stop(_movement);
    _animator->SetEnabled(false);

    const auto start = _fleaTransform->GetPosition();
    const auto ahead = _fleaTransform->GetLocalPosition();
    const auto end = _fleaTransform->GetMatrix().Point({ ahead.X, _fleaJumpLength, ahead.Z });
    // X glides to the end point, Z stays, and the curve alone shapes the height. From Y 2 with a
    // depth of 0.5, a curve value of 1 gives 1.5, and -0.2 gives 2.1.
    const auto fall = Engine::Tweens::Change(
        _fleaTransform->GetObject(), 0.f, 1.f, _fleaFallingTime, Engine::Handler<float>([this, start, end](float part) {
            _fleaTransform->SetPosition({ Engine::Lerp(start.X, end.X, part),
                start.Y - _fleaFallingDepth * _jumpingCurve.Evaluate(part), start.Z });
        }));
    // Raised before the wait, so listeners hear of the jump as it starts and not when the flea has
    // landed.
    _fleaJump.Raise();
    co_await Engine::Finished(fall);
}

}
