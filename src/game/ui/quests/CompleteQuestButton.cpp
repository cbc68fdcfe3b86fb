/*
 * Takes a press on the button through to the start of the quest's activity. OnButtonPressed
 * filters the press, StartQuest publishes the quest and reserves the price, SendPrice plays the
 * flight, and HidePopupAndPlay sends the event once the popup reports that it is hidden. The
 * reservation token is moved along this path and ends up with the execution controller.
 */
#include "game/ui/quests/CompleteQuestButton.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/movement/GroupMotionAnimator.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/PriceInstance.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ExecutionFSMController.h"

namespace Morvane::Game {

REGISTER_TYPE(CompleteQuestButton);

void CompleteQuestButton::Describe(Engine::TypeBuilder<CompleteQuestButton>& type)
{
    type.Field("_questDataVariable", &CompleteQuestButton::_questDataVariable)
        .Field("_startQuestActivityFSMEvent", &CompleteQuestButton::_startQuestActivityFSMEvent)
        .Field("_motionAnimator", &CompleteQuestButton::_motionAnimator)
        .Field("_flyFromTransformId", &CompleteQuestButton::_flyFromTransformId)
        .Operation("OnButtonPressed", &CompleteQuestButton::OnButtonPressed);
}

void CompleteQuestButton::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _execution, _popup, _popupSystem, _prices, _dataVariablesManager, _transformLookupSystem, _inputLockSystem);
}

void CompleteQuestButton::OnButtonPressed()
{
    // The list also shows quests that have been done already.
    if (!_quest->IsOpen() || !_popup->IsShown() || _starting.IsRunning())
        return;
    const auto& price = _quest->GetAsset()->GetPrice();
    // A quest without a price skips the check and starts directly.
    if (price && !_prices->GetInstance(price)->CanBePayed())
        _prices->GetInstance(price)->ShowFallbackOffer({});
    else
        _starting = Start(StartQuest());
}

Engine::Routine CompleteQuestButton::StartQuest()
{
    // Written before the event goes out, so that what the event starts can read which quest it is
    // for.
    _dataVariablesManager->GetVariableShared<DataVariableQuestAsset::Value>(_questDataVariable)
        ->SetValue(_quest->GetAsset());
    Core::Token reservation;
    if (const auto& price = _quest->GetAsset()->GetPrice()) {
        // Reserved before the first wait and not after the flight, during which other code can
        // run. Without a price the token stays empty.
        reservation = _prices->GetInstance(price)->Reserve();
        auto lock = _inputLockSystem->LockTargets();
        co_await SendPrice();
        lock.Release();
    }
    HidePopupAndPlay(std::move(reservation));
}

/// The counter on the screen falls in equal steps; what the player owns stays as it is.
Engine::Routine CompleteQuestButton::SendPrice()
{
    const auto price = _prices->GetInstance(_quest->GetAsset()->GetPrice());
    // A price of 50 with 5 elements gives a step of 10, taken off the shown count at each launch.
    const int step = price->GetCount() / _motionAnimator->GetElementsAmount();
    const auto launched =
        _motionAnimator->ElementLaunched.Add([price, step] { price->GetItemInstance().AddToShownCount(-step); });

    auto& target = _motionAnimator->GetFinishPoint();
    _motionAnimator->SetElementsParent(target.GetObject());
    _motionAnimator->SetStartPoint(_transformLookupSystem->FindTransform(_flyFromTransformId));
    _motionAnimator->SetFinishPoint(target);
    _motionAnimator->Play();
    co_await Engine::Until([this] { return !_motionAnimator->IsPlaying(); });
}

void CompleteQuestButton::HidePopupAndPlay(Core::Token reservation)
{
    // The holder is shared so that the lambda can be copied, and the token can still be moved out
    // of it though the lambda's captures are const. It can be handed over only once.
    const auto held = std::make_shared<Core::Token>(std::move(reservation));
    // Captures the controller and the event name by value and not the button, so the callback
    // doesn't depend on the button still being there.
    _popupSystem->Hide(*_popup, [execution = _execution, event = _startQuestActivityFSMEvent->GetEventName(), held] {
        if (execution)
            execution->SendWhenHeard(event, std::move(*held));
    });
}

}
