/*
 * Disposes of its object when the popup reports that it is hidden.
 */
#include "core/blocks/popups/GameObjectDestroyOnPopupHidden.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(GameObjectDestroyOnPopupHidden);

void GameObjectDestroyOnPopupHidden::InjectDependencies(DependencyContainer& container)
{
    // This override replaces the base class's method, whose own dependencies would stay unresolved
    // without the call.
    SelfDisposing::InjectDependencies(container);
    container.Resolve(_popup);
}

void GameObjectDestroyOnPopupHidden::OnWake()
{
    _popup->Hidden.Add(this, &GameObjectDestroyOnPopupHidden::DisposeObject);
}

}
