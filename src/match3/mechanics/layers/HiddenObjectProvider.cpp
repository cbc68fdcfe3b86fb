/*
 * Keeps the list of hidden objects, announces new ones and tells whether one lies below a cell.
 */
#include "match3/mechanics/layers/HiddenObjectProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/HiddenObject.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectProvider);

void HiddenObjectProvider::Register(HiddenObject& hiddenObject)
{
    _hiddenObjects.emplace_back(hiddenObject);
    // Raised last, so listeners already find the object in the list.
    HiddenObjectAdded.Raise(hiddenObject);
}

void HiddenObjectProvider::Unregister(HiddenObject& hiddenObject)
{
    std::erase(_hiddenObjects, Engine::Ref(hiddenObject));
}

bool HiddenObjectProvider::HasObjectBelow(const CellComponent& cell) const
{
    // Tests the rectangle only, covered or not.
    return std::ranges::any_of(
        _hiddenObjects, [&](const auto& each) { return each && cell.IsInRect(each->GetBounds()); });
}

}
