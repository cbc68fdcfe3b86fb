/*
 * Holds the common behaviour of two kinds of booster step: taking the booster by its button, and
 * using it on the board. BoosterLesson stores the booster system during injection, and the
 * concrete classes differ only in which system that is. On entry each step runs the base entry and
 * then subscribes to the booster's events. The first kind completes when the enabled state
 * changes, the second when the booster is used, after giving a product pack for free.
 */
#include "match3/tutorial/steps/BoosterSteps.h"

#include "core/presentation/TransformLookupSystem.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "engine/input/DragGesture.h"
#include "engine/input/TapGesture.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/input/CellTouchController.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForHammerActivateAction);
REGISTER_TYPE(WaitForGloveActivateAction);
REGISTER_TYPE(WaitForBoxGlovesActivateAction);
REGISTER_TYPE(GiveProductPackOnHammerStrikeAction);
REGISTER_TYPE(GiveProductPackOnGloveSwapAction);
REGISTER_TYPE(GiveProductPackOnBoxGlovesStrikeAction);

// Taking it

void WaitForBoosterActivateAction::InjectDependencies(Core::DependencyContainer& container)
{
    // This call finds the booster; without it GetBooster would be empty on entry.
    BoosterLesson::InjectDependencies(container);
    container.Resolve(_places, _items);
}

BaseTutorialAction::Targets WaitForBoosterActivateAction::GetInputTargets() const
{
    const auto button = _places->FindTransform(GetBooster()->GetInventoryItem()->GetTransformId());
    // When no transform is found, the list still has one entry, which is null.
    return { button ? button->GetObject().GetInChildren<Engine::TapGesture>() : nullptr };
}

void WaitForBoosterActivateAction::OnEnterInternal()
{
    BaseWaitingTutorialAction::OnEnterInternal();
    // A change in either direction completes the step, as the new state isn't looked at.
    GetBooster()->EnabledChanged.Add(WhileEntered(this), &WaitForBoosterActivateAction::OnActionCompleted);
    const auto item = _items->GetInstance(GetBooster()->GetInventoryItem());
    // Tops up only from zero: a count of 0 receives 1 and the display is refreshed, a count of 3
    // stays 3. The display is left alone when receiving fails.
    if (item->GetCount() == 0 && item->TryReceive(1))
        item->ShowCount();
}

// Using it

void GiveProductPackOnBoosterUseAction::InjectDependencies(Core::DependencyContainer& container)
{
    BoosterLesson::InjectDependencies(container);
    container.Resolve(_grid, _packs);
}

/// Only the board: the booster stays in the player's hand until he has used it, or opens a popup.
BaseTutorialAction::Targets GiveProductPackOnBoosterUseAction::GetInputTargets() const
{
    Targets targets;
    for (const auto& cell : _grid->GetCells(GridArea::CurrentZone))
        if (const auto touch = cell->GetTouchController()) {
            // The same targets serve each booster derived from this class, so a cell offers both
            // its tap and its swipe.
            targets.emplace_back(touch->GetSingleTapGesture());
            targets.emplace_back(touch->GetSwipeGesture());
        }
    return targets;
}

void GiveProductPackOnBoosterUseAction::OnEnterInternal()
{
    BaseWaitingTutorialAction::OnEnterInternal();
    GetBooster()->Used.Add(WhileEntered(this), &GiveProductPackOnBoosterUseAction::OnUsed);
    GetBooster()->EnabledChanged.Add(WhileEntered(this), &GiveProductPackOnBoosterUseAction::OnPutAway);
}

// This doesn't complete the step and gives no pack; where the tutorial goes from here is up to the
// machine's transition for the event.
void GiveProductPackOnBoosterUseAction::OnPutAway() { GetMachine().SendEvent("PutAway"); }

void GiveProductPackOnBoosterUseAction::OnUsed()
{
    // Comes first, so that a change of the enabled state that goes with the use can't reach
    // OnPutAway and send PutAway from a step that has succeeded.
    EndListening();
    _packs->GetInstance(GetAsset().GetProductPack())->GiveForFree();
    // After the gift, so that a booster in the pack is already counted.
    GetBooster()->ShowItemCount();
    OnActionCompleted();
}

}
