/*
 * Keeps the handler that the opener passes in its arguments for one showing, from Initialize to
 * OnHidden.
 */
#include "game/ui/popups/UserFeedbackPopup.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(UserFeedbackPopup);

void UserFeedbackPopup::Describe(Engine::TypeBuilder<UserFeedbackPopup>& type)
{
    type.Base<Popup>()
        .Operation("RaiseClosedResult", &UserFeedbackPopup::RaiseClosedResult)
        .Operation("RaiseUnhappyResult", &UserFeedbackPopup::RaiseUnhappyResult)
        .Operation("RaiseHappyResult", &UserFeedbackPopup::RaiseHappyResult);
}

void UserFeedbackPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    // Arguments of another type, or none, leave the handler as it was.
    if (const auto args = std::dynamic_pointer_cast<Args>(popupArgs))
        _answered = args->ResultCallback;
}

void UserFeedbackPopup::OnHidden()
{
    Popup::OnHidden();
    // Drops the handler with all it has captured, so that a later showing without arguments can't
    // answer the previous opener.
    _answered = {};
}

}
