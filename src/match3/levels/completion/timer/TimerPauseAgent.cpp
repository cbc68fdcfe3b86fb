/*
 * Pauses the timer while its object is enabled; the results are ignored, since a timer that is not
 * running simply stays as it is.
 */
#include "match3/levels/completion/timer/TimerPauseAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TimerPauseAgent);

void TimerPauseAgent::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_timer); }

void TimerPauseAgent::OnEnabled() { _timer->TryPause(); }

void TimerPauseAgent::OnDisabled()
{
    if (_timer)
        _timer->TryContinue();
}

}
