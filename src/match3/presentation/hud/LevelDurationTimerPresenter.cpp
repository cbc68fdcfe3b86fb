/*
 * Asks the level timer for the remaining seconds at each update and passes a changed value to the
 * label and the animator.
 */
#include "match3/presentation/hud/LevelDurationTimerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"

#include <fmt/format.h>

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelDurationTimerPresenter);

void LevelDurationTimerPresenter::Describe(Engine::TypeBuilder<LevelDurationTimerPresenter>& type)
{
    type.Field("_text", &LevelDurationTimerPresenter::_text)
        .Field("_animator", &LevelDurationTimerPresenter::_animator);
}

void LevelDurationTimerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_timer);
}

void LevelDurationTimerPresenter::OnUpdate()
{
    const int seconds = _timer->GetRestSeconds();
    // The exchange stores the new value and compares the old one, so text is built only when the
    // second changes. The initial -1 lets a first value of 0 through.
    if (std::exchange(_shownSeconds, seconds) == seconds)
        return;
    // 125 seconds read 2:05. Minutes are not split into hours, so 3600 reads 60:00.
    _text->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
    _animator->SetInteger("SecondsLeft", seconds);
}

}
