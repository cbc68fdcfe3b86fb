/*
 * Counts how long the field has been unstable since the last successful move, and raises the
 * clock's scale once patience runs out. A stable field, a new move or disabling starts the count
 * again.
 */
#include "match3/rules/feedback/ChainSpeedController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Clock.h"
#include "engine/TypeBuilder.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChainSpeedController);

void ChainSpeedController::Describe(Engine::TypeBuilder<ChainSpeedController>& type)
{
    type.Field("_patience", &ChainSpeedController::_patience)
        .Field("_acceleration", &ChainSpeedController::_acceleration)
        .Field("_highestSpeed", &ChainSpeedController::_highestSpeed);
}

void ChainSpeedController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_fieldStabilizationSystem, _movesSystem);
}

void ChainSpeedController::OnEnabled()
{
    _movesSystem->MoveSucceeding.Add(WhileEnabled(this), &ChainSpeedController::Restart);
}

void ChainSpeedController::OnUpdate()
{
    if (_fieldStabilizationSystem->IsFieldStable()) {
        Restart();
        return;
    }
    // Unscaled, since otherwise the raised speed would make the wait itself grow faster.
    _waited += Engine::Clock::GetUnscaledDelta();
    // With the default values, 7 seconds give 1 + 2 * 0.25 = 1.5, and from 8 seconds on it stays
    // at 1.75.
    if (_waited > _patience)
        Engine::Clock::SetScale(std::min(1 + (_waited - _patience) * _acceleration, _highestSpeed));
}

/// Whoever else has changed the speed keeps it.
void ChainSpeedController::Restart()
{
    // Must be tested before the count is cleared: it tells whether this class has raised the
    // scale.
    if (_waited > _patience)
        Engine::Clock::SetScale(1);
    _waited = 0;
}

}
