/*
 * Passes the taps of one gesture on as OnTapped while enabled. The same gesture is given out as
 * the input target, so a lock can name exactly the source of these taps.
 */
#include "match3/tutorial/presenters/TutorialExclusiveTapController.h"

#include "engine/TypeBuilder.h"
#include "engine/input/TapGesture.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialExclusiveTapController);

void TutorialExclusiveTapController::Describe(Engine::TypeBuilder<TutorialExclusiveTapController>& type)
{
    type.Field("_gesture", &TutorialExclusiveTapController::_gesture);
}

Engine::Ref<Engine::Component> TutorialExclusiveTapController::GetInputTarget() const { return _gesture; }

void TutorialExclusiveTapController::OnEnabled()
{
    _gesture->Tapped.Add(WhileEnabled(this), &TutorialExclusiveTapController::OnGestureTapped);
}

}
