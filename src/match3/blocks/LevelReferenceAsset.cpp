/*
 * Registers the asset type and binds its level reference to the content field `_level`.
 */
#include "match3/blocks/LevelReferenceAsset.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelReferenceAsset);

void LevelReferenceAsset::Describe(Engine::TypeBuilder<LevelReferenceAsset>& type)
{
    type.Field("_level", &LevelReferenceAsset::_level);
}

}
