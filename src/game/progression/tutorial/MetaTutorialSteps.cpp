/*
 * Implements the steps that wait for the player or for an event. Most find their object in
 * OnPreEnterInternal, hand it or its image to the input lock through GetInputTargets, and then
 * subscribe in OnEnterInternal. The base class calls them in that order, and the targets rely on
 * it. Finishing comes from a subscription or, for the tap, from a routine.
 */
#include "game/progression/tutorial/MetaTutorialSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/fsm/Fsm.h"
#include "engine/input/Pointers.h"
#include "engine/input/TapGesture.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/ui/quests/QuestItem.h"
#include "game/ui/quests/QuestPopup.h"

namespace Morvane::Game {

REGISTER_TYPE(MetaWaitForInputAction);
REGISTER_TYPE(WaitForButtonPressAction);
REGISTER_TYPE(WaitForTapGestureAction);
REGISTER_TYPE(WaitForEventAction);
REGISTER_TYPE(LockQuestButtonStateAction);

// Any touch

void MetaWaitForInputAction::OnEnterInternal()
{
    // Bound to the time the step is entered, so no OnExitInternal is needed to end it.
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEntered(this), &MetaWaitForInputAction::Finish);
}

// A button

BaseMetaTutorialAction::Targets WaitForButtonPressAction::GetInputTargets() const
{
    // The lock is given the image found from the button's object down through its children, not
    // the button.
    return { _button->GetObject().GetInChildren<Engine::Image>() };
}

void WaitForButtonPressAction::OnPreEnterInternal()
{
    // Looked up on each entry, before GetInputTargets reads it.
    _button = FindObject(GetAsset().GetButtonId()).Get<Engine::Button>();
}

void WaitForButtonPressAction::OnEnterInternal()
{
    _button->Clicked.Add(WhileEntered(this), &WaitForButtonPressAction::Finish);
}

// A tap

void WaitForTapGestureAction::Describe(Engine::TypeBuilder<WaitForTapGestureAction>& type)
{
    type.Base<MetaTutorialAction>().Field("tapDelay", &WaitForTapGestureAction::_tapDelay);
}

BaseMetaTutorialAction::Targets WaitForTapGestureAction::GetInputTargets() const { return { _tapGesture }; }

void WaitForTapGestureAction::OnPreEnterInternal()
{
    _tapGesture = FindObject(GetAsset().GetTapGestureId()).Get<Engine::TapGesture>();
}

// The handle is kept so that OnExitInternal can stop the wait if the step is left before the tap.
void WaitForTapGestureAction::OnEnterInternal() { _waiting = FinishAfter(WaitForTap()); }

void WaitForTapGestureAction::OnExitInternal() { GetMachine().Stop(_waiting); }

Engine::Routine WaitForTapGestureAction::WaitForTap()
{
    // Listening starts only after the delay. With the default of 0.5 a tap after 0.3 seconds is
    // missed, and one after 0.7 seconds ends the step.
    co_await Engine::Seconds(_tapDelay);
    co_await Engine::Raised(_tapGesture->Tapped);
}

// An event

void WaitForEventAction::OnEnterInternal()
{
    // The lambda holds a bare pointer to this step, so the subscription is kept and ended in
    // OnExitInternal.
    _eventHandler = GetDataVariables().GetEventShared(GetAsset().GetEvent())->Add([this] { Finish(); });
}

// A quest

void LockQuestButtonStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseMetaTutorialAction::InjectDependencies(container);
    container.Resolve(_popupSystem);
}

BaseMetaTutorialAction::Targets LockQuestButtonStateAction::GetInputTargets() const
{
    // Here the image sits on the same object as the button.
    return { _questButton->GetObject().Get<Engine::Image>() };
}

void LockQuestButtonStateAction::OnPreEnterInternal()
{
    // The popup must be there already when the step is entered, since its quest items are read
    // straight away.
    _questPopup = _popupSystem->GetPopup(GetAsset().GetQuestPopupReference());
    // Throws std::bad_cast if the asset names a popup of another kind.
    const auto& items = dynamic_cast<QuestPopup&>(*_questPopup).GetQuestItems();
    _questButton = items.at(size_t(GetAsset().GetUnlockedItemIndex()))->GetObject().GetInChildren<Engine::Button>();
}

void LockQuestButtonStateAction::OnEnterInternal()
{
    _questButton->Clicked.Add(WhileEntered(this), &LockQuestButtonStateAction::Finish);
    // Without this the step would go on waiting for a button that has gone with the popup.
    _questPopup->Hiding.Add(WhileEntered(this), &LockQuestButtonStateAction::Finish);
}

}
