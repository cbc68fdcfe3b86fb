/*
 * Adds only a pause to the base step: its objects and its controls mode come on after _delay
 * seconds, by default one.
 */
#include "match3/board/start/EnableMatch3ModeAction.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(EnableMatch3ModeAction);

void EnableMatch3ModeAction::Describe(Engine::TypeBuilder<EnableMatch3ModeAction>& type)
{
    type.Base<Match3ModeStep>().Field("Delay", &EnableMatch3ModeAction::_delay);
}

Engine::Routine EnableMatch3ModeAction::Prepare() { co_await Engine::Seconds(_delay); }

}
