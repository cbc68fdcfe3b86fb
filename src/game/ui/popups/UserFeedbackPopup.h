/*
 * Passes the player's answer to whoever opened the popup: each button operation calls the handler
 * from the arguments with its own result.
 */
#pragma once

#include "core/presentation/popups/Popup.h"
#include "game/ui/popups/UserFeedbackResult.h"

namespace Morvane::Game {

/// Asks whether the player likes the game.
class UserFeedbackPopup final : public Core::Popup {
public:
    // Hides the base's Args, so within this class the plain name means this one.
    struct Args : Popup::Args {
        Engine::Handler<UserFeedbackResult> ResultCallback;
    };

    static void Describe(Engine::TypeBuilder<UserFeedbackPopup>& type);

    // For its buttons, which close it too
    void RaiseClosedResult() { Raise(UserFeedbackResult::Closed); }
    void RaiseUnhappyResult() { Raise(UserFeedbackResult::Unhappy); }
    void RaiseHappyResult() { Raise(UserFeedbackResult::Happy); }

private:
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnHidden() override;

    void Raise(UserFeedbackResult result) { _answered(result); }

    // Set only while the popup is in use, so an answer must be raised before OnHidden.
    Engine::Handler<UserFeedbackResult> _answered;
};

}
