#include "match3/presentation/GridAnimator.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelRoot.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridAnimator);

void GridAnimator::Describe(Engine::TypeBuilder<GridAnimator>& type)
{
    type.Field("_seconds", &GridAnimator::_seconds);
}

void GridAnimator::InjectDependencies(Core::DependencyContainer& container)
{
    _level = container.Resolve<LevelRoot>()->GetTransform();
}

Engine::Routine GridAnimator::InitGrid()
{
    co_await Engine::EndOfFrame(); // the views of the board have started by then
    _level->SetLocalScale({});
}

void GridAnimator::PlayShow()
{
    _growing = Engine::Tweens::Scale(*_level, Engine::Vector3::One(), _seconds)
                   .SetEasing(Engine::Easing(Engine::Easing::Kind::OutBack))
                   .WhenCompleted({ this, &GridAnimator::OnShown });
}

}
