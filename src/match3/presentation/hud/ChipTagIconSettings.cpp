/*
 * Looks up the picture for a chip tag in a configured list and logs a failure without stopping the
 * caller.
 */
#include "match3/presentation/hud/ChipTagIconSettings.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTagIconSettings);

void ChipTagIconSettings::Describe(Engine::TypeBuilder<ChipTagIconSettings>& type)
{
    type.Field("_chipTagIcons", &ChipTagIconSettings::_chipTagIcons);
}

Engine::AssetRef<Engine::Picture> ChipTagIconSettings::GetIcon(const Engine::AssetRef<ChipTag>& tag) const
{
    const auto icon = _chipTagIcons.GetOrDefault(tag);
    // An entry with an empty picture counts as missing too. A null tag has no name to ask for.
    if (!icon)
        Engine::Log::Error("There is no icon for " + (tag ? tag->GetName() : "a goal without a tag"), this);
    return icon;
}

}
