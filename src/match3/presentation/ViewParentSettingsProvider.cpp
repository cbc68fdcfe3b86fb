/*
 * Registers the parts to move and the place for inner parts by name; ViewParentController copies
 * both when a view is attached.
 */
#include "match3/presentation/ViewParentSettingsProvider.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ViewParentSettingsProvider);

void ViewParentSettingsProvider::Describe(Engine::TypeBuilder<ViewParentSettingsProvider>& type)
{
    type.Field("_viewSources", &ViewParentSettingsProvider::_viewSources)
        .Field("_viewTarget", &ViewParentSettingsProvider::_viewTarget);
}

}
