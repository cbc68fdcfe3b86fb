/*
 * Fades the BezelTilemap on the same object whenever a grid animation is played. While enabled it
 * is registered with the GridAnimator; PlayGridAnimation starts a tween, whose values reach the
 * map through OnFaded.
 */
#include "match3/presentation/GridBezelAnimator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/presentation/BezelTilemap.h"
#include "match3/presentation/GridAnimator.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridBezelAnimator);

void GridBezelAnimator::Describe(Engine::TypeBuilder<GridBezelAnimator>& type)
{
    type.Base<BaseGridAnimatee>().Field("_animationTime", &GridBezelAnimator::_animationTime);
}

void GridBezelAnimator::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_gridAnimator); }

void GridBezelAnimator::OnEnabled() { _gridAnimator->Register(*this); }

void GridBezelAnimator::OnDisabled()
{
    if (_gridAnimator)
        _gridAnimator->Unregister(*this);
}

void GridBezelAnimator::PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold&)
{
    const float goal = type == Core::SimpleAnimationType::Show ? 1.f : 0.f;
    // The last fade must end first, or two tweens would set the alpha in turn. The new one covers
    // the whole range, wherever the last had got to.
    _fade.Cancel();
    _fade = Engine::Tweens::Change(*this, 1 - goal, goal, _animationTime, { this, &GridBezelAnimator::OnFaded });
}

void GridBezelAnimator::OnFaded(float alpha) { GetObject().Get<BezelTilemap>()->SetAlpha(alpha); }

}
