/*
 * Passes the model in a popup's arguments to the hub on the same object.
 */
#include "core/blocks/popups/PopupInitializer.h"

#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PopupInitializer);

void PopupInitializer::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    const auto args = std::dynamic_pointer_cast<Args>(popupArgs);
    const auto hub = GetObject().Get<PresenterHub>();
    // Arguments of another type cast to null and leave the hub untouched.
    if (hub && args && args->Model)
        hub->Initialize(*args->Model);
}

}
