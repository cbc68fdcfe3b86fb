/*
 * Closes linked booster tooltips on two occasions, one component listening for presses and the
 * other for closing popups. Both subscribe when they are enabled and pass their own list to the
 * same helper.
 */
#include "game/ui/level/BoosterTooltipDisablers.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"
#include "game/ui/level/BoosterTooltipPresenter.h"

namespace Morvane::Game {

REGISTER_TYPE(BoosterTooltipTouchScreenDisabler);
REGISTER_TYPE(BoosterTooltipPopUpDisabler);

namespace {

    void CloseTooltips(const std::vector<Engine::Ref<BoosterTooltipPresenter>>& presenters)
    {
        // Each entry is dereferenced, so the linked lists mustn't have empty slots.
        for (const auto& presenter : presenters)
            presenter->CloseTooltip();
    }

}

void BoosterTooltipTouchScreenDisabler::Describe(Engine::TypeBuilder<BoosterTooltipTouchScreenDisabler>& type)
{
    type.Field("_linkedPresenters", &BoosterTooltipTouchScreenDisabler::_linkedPresenters);
}

void BoosterTooltipTouchScreenDisabler::OnEnabled()
{
    // OnEnabled can run many times, so the subscription is bound to the enabled state by
    // WhileEnabled. A plain one would add a further handler with each enabling.
    Engine::World::Current().GetSystem<Engine::Pointers>().Pressed.Add(
        WhileEnabled(this), &BoosterTooltipTouchScreenDisabler::OnPressed);
}

void BoosterTooltipTouchScreenDisabler::OnPressed() { CloseTooltips(_linkedPresenters); }

void BoosterTooltipPopUpDisabler::Describe(Engine::TypeBuilder<BoosterTooltipPopUpDisabler>& type)
{
    type.Field("_linkedPresenters", &BoosterTooltipPopUpDisabler::_linkedPresenters);
}

void BoosterTooltipPopUpDisabler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem);
}

void BoosterTooltipPopUpDisabler::OnEnabled()
{
    // Needs the popup system, so the injection has to come before the first enabling.
    _popupSystem->PopupClosed.Add(WhileEnabled(this), &BoosterTooltipPopUpDisabler::OnPopupClosed);
}

void BoosterTooltipPopUpDisabler::OnPopupClosed() { CloseTooltips(_linkedPresenters); }

}
