/*
 * Passes the invoker's reminders on to an event that content can wire.
 */
#include "match3/levels/completion/timer/TimerRemindHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/timer/TimerRemindInvoker.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TimerRemindHandler);

void TimerRemindHandler::Describe(Engine::TypeBuilder<TimerRemindHandler>& type)
{
    type.Field("RemindHandled", &TimerRemindHandler::RemindHandled);
}

void TimerRemindHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_timerRemindInvoker);
}

// The invoker holds its reminders back while nobody is subscribed, so this subscription is also
// what lets them go out.
void TimerRemindHandler::Init() { _timerRemindInvoker->RemindInvoked.Add(this, &TimerRemindHandler::OnRemindInvoked); }

}
