#include "match3/board/start/LevelStartNotifier.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/moving/MovesSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelStartNotifier);

void LevelStartNotifier::InjectDependencies(Core::DependencyContainer& container)
{
    _movesSystem = container.Resolve<MovesSystem>();
}

void LevelStartNotifier::Init()
{
    _isLevelStarted = false;
    _movesSystem->MoveSucceed.Add(this, &LevelStartNotifier::OnMoveSucceed);
    _movesSystem->UncountableMoveSucceed.Add(this, &LevelStartNotifier::OnMoveSucceed);
}

void LevelStartNotifier::Dispose()
{
    if (!_movesSystem)
        return;
    _movesSystem->MoveSucceed.Remove(this, &LevelStartNotifier::OnMoveSucceed);
    _movesSystem->UncountableMoveSucceed.Remove(this, &LevelStartNotifier::OnMoveSucceed);
}

void LevelStartNotifier::OnMoveSucceed()
{
    _isLevelStarted = true;
    Dispose();
    LevelStarted.Raise();
}

}
