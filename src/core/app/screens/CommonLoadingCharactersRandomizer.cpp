/*
 * Picks a picture at random whenever the object is enabled; the last choice is not remembered, so
 * the same one may come twice in a row.
 */
#include "core/app/screens/CommonLoadingCharactersRandomizer.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(CommonLoadingCharactersRandomizer);

void CommonLoadingCharactersRandomizer::Describe(Engine::TypeBuilder<CommonLoadingCharactersRandomizer>& type)
{
    type.Field("_charactersImage", &CommonLoadingCharactersRandomizer::_charactersImage)
        .Field("_characters", &CommonLoadingCharactersRandomizer::_characters);
}

void CommonLoadingCharactersRandomizer::OnEnabled()
{
    // Without pictures there is no index to draw, and the image keeps what it shows.
    if (_charactersImage && !_characters.empty())
        _charactersImage->SetPicture(_characters[size_t(Engine::Random::Range(0, int(_characters.size())))]);
}

}
