/*
 * Switches a button on or off and, if its object has a canvas group, sets that to full or half
 * opacity.
 */
#include "game/ui/items/ShowInteractable.h"

#include "engine/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"

namespace Morvane::Game {

void ShowInteractable(Engine::Button& button, bool isInteractable)
{
    button.SetInteractable(isInteractable);
    if (const auto group = button.GetObject().Get<Engine::CanvasGroup>())
        group->SetAlpha(isInteractable ? 1.f : 0.5f);
}

}
