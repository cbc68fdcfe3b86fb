#pragma once

#include "engine/graphics/DrawPart.h"

namespace Morvane::Engine {

class SortedPart;

/// Gives a pushed sorting back when it goes.
class [[nodiscard]] SortingPush {
public:
    SortingPush() = default;
    explicit SortingPush(SortedPart& part);
    SortingPush(SortingPush&& other) noexcept { std::swap(_part, other._part); }
    SortingPush& operator=(SortingPush&& other) noexcept;
    ~SortingPush() { Release(); }

    void Release();

private:
    Ref<SortedPart> _part;
};

/// Has a place among others: by layer, from the back (0) to the front, by order within it, then by the order of the
/// tree.
class SortedPart : public DrawPart {
public:
    static void Describe(TypeBuilder<SortedPart>& type);

    int GetSortingLayer() const { return _layer; }
    int GetSortingOrder() const { return _order; }
    void SetSortingLayer(int layer) { SetSorting(layer, _order); }
    void SetSortingOrder(int order) { SetSorting(_layer, order); }
    void SetSorting(int layer, int order);

    /// The last push wins. The sorting from before the first one returns when all have been released.
    SortingPush PushSorting(int layer, int order);

    void OnFieldsChanged() override { MarkOrderChanged(); }

private:
    friend class SortingPush;

    int _layer = 0;
    int _order = 0;
    int _ownLayer = 0;
    int _ownOrder = 0;
    int _pushes = 0;
};

}
