/*
 * Turns scrolling of the skin list on or off by the number of children in the scroll content, and
 * brings the marked button into view. OnChildrenChanged drives it, on enabling too: it switches
 * the scroll view, raises the matching event and, when scrolling is on, starts the routine that
 * sets the position.
 */
#include "game/rooms/decorations/DecorationSkinPanelController.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "game/rooms/decorations/DecorationSkinButtonController.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(DecorationSkinPanelController);

void DecorationSkinPanelController::Describe(Engine::TypeBuilder<DecorationSkinPanelController>& type)
{
    type.Field("_scroll", &DecorationSkinPanelController::_scroll)
        .Field("_enableScrollOnAmount", &DecorationSkinPanelController::_enableScrollOnAmount)
        .Field("_onEnable", &DecorationSkinPanelController::_onEnable)
        .Field("_onDisable", &DecorationSkinPanelController::_onDisable);
}

int DecorationSkinPanelController::GetButtonCount() const
{
    return int(_scroll->GetContent()->GetObject().GetChildren().size());
}

void DecorationSkinPanelController::OnChildrenChanged()
{
    if (!IsActiveAndEnabled())
        return; // looks again when it is shown
    // With the default of 4, three buttons stay put and four can be scrolled.
    const bool isScrolling = GetButtonCount() >= _enableScrollOnAmount;
    _scroll->SetEnabled(isScrolling);
    if (isScrolling) {
        Start(ScrollToActive());
        _onEnable.Raise();
    } else {
        // An offset left from earlier scrolling would otherwise stay while the scroll view is off.
        _scroll->GetContent()->SetAnchoredPosition({});
        _onDisable.Raise();
    }
}

/// A frame later, when the new buttons have their places.
Engine::Routine DecorationSkinPanelController::ScrollToActive()
{
    co_await Engine::NextFrame();
    const auto buttons = _scroll->GetContent()->GetObject().GetAllInChildren<DecorationSkinButtonController>();
    const auto active = std::ranges::find_if(buttons, [](const auto& button) { return button->IsActive(); });
    // With no marked button the position stays as it is.
    if (active != buttons.end())
        ScrollToIndex(int(active - buttons.begin()));
}

void DecorationSkinPanelController::ScrollToIndex(int index)
{
    const int count = GetButtonCount();
    // The first two indices give 0 and, past those, the last two give 1. With 6 buttons, index 2
    // gives 3 / 6 = 0.5, index 3 gives 4 / 6 and index 4 gives 1.
    const float ratio = index <= 1 ? 0 : index < count - 2 ? float(index + 1) / float(count) : 1;
    _scroll->SetNormalizedPosition({ ratio, ratio });
}

}
