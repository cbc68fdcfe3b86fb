/*
 * Registers the asset type and ties its texts to the names used for them in the content. A name
 * changed here has to be changed in the content as well.
 */
#include "core/app/services/GameConstantsAsset.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(GameConstantsAsset);

void GameConstantsAsset::Describe(Engine::TypeBuilder<GameConstantsAsset>& type)
{
    type.Field("_gameWebURL", &GameConstantsAsset::_gameWebURL)
        .Field("_privacyPolicyWebURLPostfix", &GameConstantsAsset::_privacyPolicyWebURLPostfix)
        .Field("_termsOfUsageWebURLPostfix", &GameConstantsAsset::_termsOfUsageWebURLPostfix)
        .Field("_eulaWebURLPostfix", &GameConstantsAsset::_eulaWebURLPostfix);
}

}
