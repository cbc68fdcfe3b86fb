/*
 * Registers the phrase asset type and binds its three template references and the dominant side to
 * the names the engine knows them by.
 */
#include "game/progression/dialogues/PhraseData.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PhraseData);

void PhraseData::Describe(Engine::TypeBuilder<PhraseData>& type)
{
    type.Field("_characterLeftPrefab", &PhraseData::_characterLeftPrefab)
        .Field("_characterRightPrefab", &PhraseData::_characterRightPrefab)
        .Field("_phrasePrefab", &PhraseData::_phrasePrefab)
        .Field("_dominant", &PhraseData::_dominant);
}

}
