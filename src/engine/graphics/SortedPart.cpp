/*
 * Changes the place of a part in the drawing order, for good or for as long as a push is held. The
 * part counts its pushes and keeps its own sorting aside from the first to the last.
 */
#include "engine/graphics/SortedPart.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Engine {

SortingPush::SortingPush(SortedPart& part)
    : _part(part)
{
}

SortingPush& SortingPush::operator=(SortingPush&& other) noexcept
{
    if (this != &other) {
        Release();
        // After the release this one is empty, so the other is left with nothing to give back.
        std::swap(_part, other._part);
    }
    return *this;
}

void SortingPush::Release()
{
    // Emptied first, so that a second release counts nothing down.
    SortedPart* part = std::exchange(_part, {}).Get();
    if (part && --part->_pushes == 0)
        part->SetSorting(part->_ownLayer, part->_ownOrder);
}

void SortedPart::Describe(TypeBuilder<SortedPart>& type)
{
    type.Field("layer", &SortedPart::_layer).Field("order", &SortedPart::_order);
}

void SortedPart::SetSorting(int layer, int order)
{
    if (layer == _layer && order == _order)
        return;
    _layer = layer;
    _order = order;
    MarkOrderChanged();
}

SortingPush SortedPart::PushSorting(int layer, int order)
{
    // Only the first push saves the sorting; a later one would save a pushed one. Of two pushes,
    // releasing either changes nothing yet.
    if (_pushes++ == 0) {
        _ownLayer = _layer;
        _ownOrder = _order;
    }
    SetSorting(layer, order);
    return SortingPush(*this);
}

}
