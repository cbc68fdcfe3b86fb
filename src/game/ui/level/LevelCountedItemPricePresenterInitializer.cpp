/*
 * On being enabled, passes the item that a failed level costs to the presenter hub on the same
 * object.
 */
#include "game/ui/level/LevelCountedItemPricePresenterInitializer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelCountedItemPricePresenterInitializer);

void LevelCountedItemPricePresenterInitializer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelFailureSystem);
}

void LevelCountedItemPricePresenterInitializer::OnEnabled()
{
    // Without a price the hub is not initialized here. The item alone is handed on, not an amount.
    if (const auto& price = _levelFailureSystem->GetFailurePrice())
        GetObject().Get<Core::PresenterHub>()->Initialize(*price->GetItem());
}

}
