/*
 * Lets a video button be pressed once per showing: a click turns it off and pale, and Show makes
 * it ready again. The button's interactable flag is the only state.
 */
#include "game/services/adverts/RewardedVideoButton.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"

namespace Morvane::Game {

REGISTER_TYPE(RewardedVideoButton);

Engine::Button& RewardedVideoButton::GetButton() const { return *GetObject().Get<Engine::Button>(); }

void RewardedVideoButton::OnEnabled()
{
    GetButton().Clicked.Add(WhileEnabled(this), &RewardedVideoButton::DisableButton);
}

void RewardedVideoButton::Show()
{
    GetObject().Get<Core::SimpleAnimation>()->Play(Core::SimpleAnimationType::Show);
    SetInteractable(true);
}

void RewardedVideoButton::Hide()
{
    // A button that was pressed or hidden before is no longer interactable, so a second Hide does
    // not play the animation again.
    if (!GetButton().IsInteractable())
        return;
    DisableButton();
    PlayHiding();
}

void RewardedVideoButton::SetInteractable(bool isInteractable)
{
    GetButton().SetInteractable(isInteractable);
    GetObject().Get<Engine::CanvasGroup>()->SetAlpha(isInteractable ? 1.f : 0.5f);
}

void RewardedVideoButton::PlayHiding()
{
    GetObject().Get<Core::SimpleAnimation>()->Play(Core::SimpleAnimationType::Hide);
}

}
