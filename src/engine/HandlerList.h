#pragma once

#include "engine/Handler.h"

#include <cstddef>
#include <memory>
#include <new>
#include <utility>

namespace Morvane::Engine {

/// How many handlers the lists of all events hold together; dead ones count until their event is changed.
inline size_t EventHandlerCount = 0;

/// The handlers of an event, in one piece of memory that belongs to all who hold it. Since it may be being called, it
/// never changes: a change gives a new list.
template <class... Args>
class HandlerList {
public:
    using Item = Handler<Args...>;

    HandlerList() = default;

    bool IsEmpty() const { return !_items; }
    const Item* begin() const { return _items ? _items->GetFirst() : nullptr; }
    const Item* end() const { return _items ? _items->GetFirst() + _items->Count : nullptr; }

    /// Without those that have died meanwhile.
    HandlerList With(Item added) const
    {
        HandlerList changed(size_t(end() - begin()) + 1);
        for (const Item& each : *this)
            if (each.IsAlive())
                changed._items->Append(each);
        changed._items->Append(std::move(added));
        return changed;
    }

    HandlerList Without(const Item* removed) const
    {
        if (end() - begin() == 1)
            return {};
        HandlerList changed(size_t(end() - begin()) - 1);
        for (const Item& each : *this)
            if (&each != removed)
                changed._items->Append(each);
        return changed;
    }

private:
    /// The handlers stand directly behind it.
    struct alignas(Item) Items {
        Items() = default;
        Items(const Items&) = delete;
        ~Items()
        {
            EventHandlerCount -= Count;
            std::destroy_n(GetFirst(), Count);
        }

        Item* GetFirst() { return reinterpret_cast<Item*>(this + 1); }
        void Append(Item item)
        {
            new (GetFirst() + Count++) Item(std::move(item));
            ++EventHandlerCount;
        }

        size_t Count = 0;
    };

    explicit HandlerList(size_t capacity)
        : _items(Shared<Items>::MakeWithRoom(capacity * sizeof(Item)))
    {
    }

    Shared<Items> _items;
};

}
