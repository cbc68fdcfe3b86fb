/*
 * Links chip tags to the pictures that announce them: a caller first asks which tag of a chip has
 * a picture, then fetches the template by that tag.
 */
#include "match3/rules/generation/ChipTagViewSettings.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipTagsComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipTagViewSettings);

void ChipTagViewSettings::Describe(Engine::TypeBuilder<ChipTagViewSettings>& type)
{
    type.Field("_chipTagViews", &ChipTagViewSettings::_chipTagViews);
}

ChipTagSet::Tag ChipTagViewSettings::FindTag(const ChipComponent& chip) const
{
    // Own tags and those from the chip's settings are searched as one set, so a picture may be
    // keyed by either.
    ChipTagSet tags(AbstractTags::Allowed);
    tags.AddRange(chip.GetTags().GetOwnTags());
    tags.AddRange(chip.GetSettings().GetChipTagSet());
    for (const auto& tag : tags)
        if (_chipTagViews.Find(tag))
            return tag;
    return nullptr;
}

}
