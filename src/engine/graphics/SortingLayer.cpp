/*
 * Turns the layer names in content into numbers, by one list that the whole program shares.
 * Loading a `SortingLayers` asset fills it; before that, each name is unknown and throws.
 */
#include "engine/graphics/SortingLayer.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(SortingLayers);

static std::vector<std::string> LayerNames;

int SortingLayer::GetCount() { return std::max(1, int(LayerNames.size())); }

void FieldValue<SortingLayer>::Read(SortingLayer& into, const ContentValue& value, ContentReader& reader)
{
    if (value.GetKind() != ContentValue::Kind::Text) {
        FieldValue<int>::Read(into.Value, value, reader);
        return;
    }
    const auto found = std::ranges::find(LayerNames, value.AsText());
    if (found == LayerNames.end())
        throw ContentError(value, "unknown sorting layer " + ContentReader::Suggest(value.AsText(), LayerNames));
    // The place in the list is the layer: the third name gives 2. Of equal names the first counts.
    into = int(found - LayerNames.begin());
}

void SortingLayers::Describe(TypeBuilder<SortingLayers>& type) { type.Field("names", &SortingLayers::_names); }

// Replaces the whole list; layers that were read before keep their numbers.
void SortingLayers::OnLoaded() { LayerNames = _names; }

}
