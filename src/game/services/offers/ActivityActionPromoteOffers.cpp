/*
 * Starts the promotion of offers when its state machine enters this step and ties the end of the
 * step to the end of that routine.
 */
#include "game/services/offers/ActivityActionPromoteOffers.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/offers/OffersManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPromoteOffers);

void ActivityActionPromoteOffers::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_offersManager);
}

void ActivityActionPromoteOffers::OnEnter() { FinishAfter(_offersManager->PromoteOffers()); }

}
