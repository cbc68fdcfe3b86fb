#pragma once

#include "engine/graphics/DrawPart.h"
#include "engine/graphics/SortingLayer.h"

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

/// Has a place among others: by layer, by order within it, then by the order of the tree.
class SortedPart : public DrawPart {
public:
    static void Describe(TypeBuilder<SortedPart>& type);

    SortingLayer GetSortingLayer() const { return _layer; }
    int GetSortingOrder() const { return _order; }
    void SetSortingLayer(SortingLayer layer) { SetSorting(layer, _order); }
    void SetSortingOrder(int order) { SetSorting(_layer, order); }
    void SetSorting(SortingLayer layer, int order);

    /// The last push wins. The sorting from before the first one returns when all have been released.
    SortingPush PushSorting(SortingLayer layer, int order);

    void OnFieldsChanged() override { MarkOrderChanged(); }

private:
    friend class SortingPush;

    SortingLayer _layer;
    int _order = 0;
    SortingLayer _ownLayer;
    int _ownOrder = 0;
    int _pushes = 0;
};

}
