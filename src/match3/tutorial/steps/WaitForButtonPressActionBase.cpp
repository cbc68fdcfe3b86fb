/*
 * Completes the step at a click on the button that the derived class supplies, which must not be
 * null on entry.
 */
#include "match3/tutorial/steps/WaitForButtonPressActionBase.h"

#include "engine/ui/Button.h"

namespace Morvane::Match3 {

void WaitForButtonPressActionBase::OnEnterInternal()
{
    WaitingTutorialAction::OnEnterInternal();
    GetButton()->Clicked.Add(WhileEntered(this), &WaitForButtonPressActionBase::OnActionCompleted);
}

}
