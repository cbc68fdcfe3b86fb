#include "match3/tutorial/steps/WaitForButtonPressActionBase.h"

#include "engine/ui/Button.h"

namespace Morvane::Match3 {

void WaitForButtonPressActionBase::OnEnterInternal()
{
    WaitingTutorialAction::OnEnterInternal();
    _button = GetButton();
    _button->Clicked.Add(this, &WaitForButtonPressActionBase::OnClicked);
}

void WaitForButtonPressActionBase::OnExitInternal()
{
    WaitingTutorialAction::OnExitInternal();
    if (_button)
        _button->Clicked.Remove(this, &WaitForButtonPressActionBase::OnClicked);
}

}
