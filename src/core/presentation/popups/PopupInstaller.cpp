/*
 * Binds the scene's popup on top of the base bindings, so that `Resolve<Popup>`, as in
 * `PopupDestabilizer`, can find it.
 */
#include "core/presentation/popups/PopupInstaller.h"

#include "core/app/di/Context.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PopupInstaller);

void PopupInstaller::InstallBindings(Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    context.BindSceneComponent<Popup>();
}

}
