/*
 * Puts the textures of its pictures on the draw list's `Soon` list, and adds no triangles.
 */
#include "engine/graphics/PicturesAhead.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

REGISTER_TYPE(PicturesAhead);

void PicturesAhead::Describe(TypeBuilder<PicturesAhead>& type) { type.Field("_pictures", &PicturesAhead::_pictures); }

void PicturesAhead::AddTo(DrawList& list, DrawState, float)
{
    // Empty references and pictures without a `Texture` of their own are passed over.
    for (const auto& picture : _pictures)
        if (picture && picture->Texture)
            list.Soon.emplace_back(picture->Texture.get());
}

}
