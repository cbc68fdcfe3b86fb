/*
 * Registers the invoker and describes its one field, the event that InvokeTutorialCompleted
 * raises.
 */
#include "match3/tutorial/TutorialCompleteEventInvoker.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialCompleteEventInvoker);

void TutorialCompleteEventInvoker::Describe(Engine::TypeBuilder<TutorialCompleteEventInvoker>& type)
{
    type.Field("_events", &TutorialCompleteEventInvoker::_events);
}

}
