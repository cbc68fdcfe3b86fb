/*
 * Opens the tag and the handler order to content, on top of what CountedRequirement describes.
 */
#include "match3/levels/requirements/ChipRequirement.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void ChipRequirement::Describe(Engine::TypeBuilder<ChipRequirement>& type)
{
    type.Base<CountedRequirement>()
        .Field("_requiredChipTag", &ChipRequirement::_requiredChipTag)
        .Field("_chipGenerationHandlerOrder", &ChipRequirement::_chipGenerationHandlerOrder);
}

}
