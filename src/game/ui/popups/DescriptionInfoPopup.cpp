/*
 * Plays an opening clip and then an idle one, with taps to skip ahead or leave. The routine in
 * _animation plays no part in the clips' timing: it runs just as long as the opening clip, and
 * TapToContinue reads from it which kind of tap this is.
 */
#include "game/ui/popups/DescriptionInfoPopup.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DescriptionInfoPopup);

void DescriptionInfoPopup::Describe(Engine::TypeBuilder<DescriptionInfoPopup>& type)
{
    type.Base<Popup>()
        .Field("_infoPopupAnimation", &DescriptionInfoPopup::_infoPopupAnimation)
        .Field("_showClip", &DescriptionInfoPopup::_showClip)
        .Field("_idleClip", &DescriptionInfoPopup::_idleClip)
        .Field("_customCloseAction", &DescriptionInfoPopup::_customCloseAction)
        .Operation("TapToContinue", &DescriptionInfoPopup::TapToContinue);
}

void DescriptionInfoPopup::OnShown()
{
    Popup::OnShown();
    _animation = Start(PlayAnimation());
}

Engine::Routine DescriptionInfoPopup::PlayAnimation()
{
    _infoPopupAnimation->Play(_showClip);
    _infoPopupAnimation->Queue(_idleClip);
    co_await Engine::Seconds(_showClip->GetLength());
}

void DescriptionInfoPopup::TapToContinue()
{
    // During the opening, Play replaces it with the idle clip, and stopping the routine makes the
    // next tap count as leaving.
    if (_animation.IsRunning()) {
        Stop(_animation);
        _infoPopupAnimation->Play(_idleClip);
    } else if (_customCloseAction.HasWiredCalls())
        _customCloseAction.Raise();
    else
        Hide();
}

Engine::Routine DescriptionInfoPopup::OnHidingRoutine()
{
    co_await Popup::OnHidingRoutine();
    Stop(_animation);
}

}
