/*
 * Searches a configured list of requirement kinds in order for a controls mode, with one default
 * for the rest.
 */
#include "match3/presentation/hud/BriefingPopupGameModeFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BriefingPopupGameModeFactory);

void BriefingPopupGameModeFactory::Describe(Engine::TypeBuilder<BriefingPopupGameModeFactory>& type)
{
    type.Field("_default", &BriefingPopupGameModeFactory::_default)
        .Field("_valueMap", &BriefingPopupGameModeFactory::_valueMap);
}

const Core::GameControlsModeRef& BriefingPopupGameModeFactory::GetMode(const Requirement& requirement) const
{
    // The first matching kind decides. If its mode is empty the default is returned, and no later
    // entry is tried.
    for (const auto& [kind, mode] : _valueMap)
        if (kind.IsTypeOf(requirement))
            return mode ? mode : _default;
    return _default;
}

}
