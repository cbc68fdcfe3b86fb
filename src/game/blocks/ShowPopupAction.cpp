/*
 * Makes the popup opener known by name, with Action as its one operation.
 */
#include "game/blocks/ShowPopupAction.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(ShowPopupAction);

void ShowPopupAction::Describe(Engine::TypeBuilder<ShowPopupAction>& type)
{
    type.Base<BasePopupOpener>().Operation("Action", &ShowPopupAction::Action);
}

}
