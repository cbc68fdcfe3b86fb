/*
 * Gives the player a product pack for free when a hammer strike is completed, and then completes
 * the step. The handler is added on entry and removed on exit, so a strike outside this step gives
 * nothing.
 */
#include "match3/tutorial/steps/GiveProductPackOnHammerStrikeAction.h"

#include "core/state/items/InstanceContainers.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GiveProductPackOnHammerStrikeAction);

void GiveProductPackOnHammerStrikeAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseWaitingTutorialAction::InjectDependencies(container);
    _packs = container.Resolve<Core::ProductPackInstanceContainer>();
    _hammerSystem = container.Resolve<HammerSystem>();
}

void GiveProductPackOnHammerStrikeAction::OnEnterInternal()
{
    BaseWaitingTutorialAction::OnEnterInternal();
    _hammerSystem->StrikeCompleted.Add(this, &GiveProductPackOnHammerStrikeAction::OnStrikeCompleted);
}

void GiveProductPackOnHammerStrikeAction::OnExitInternal()
{
    BaseWaitingTutorialAction::OnExitInternal();
    // The system is checked here but not on entry, where it has to have been injected.
    if (_hammerSystem)
        _hammerSystem->StrikeCompleted.Remove(this, &GiveProductPackOnHammerStrikeAction::OnStrikeCompleted);
}

void GiveProductPackOnHammerStrikeAction::OnStrikeCompleted(CellComponent&)
{
    // The gift comes before the completion, which may already lead out of the step.
    _packs->GetInstance(GetAsset().GetProductPack())->GiveForFree();
    OnActionCompleted();
}

}
