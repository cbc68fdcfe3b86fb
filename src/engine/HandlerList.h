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
    HandlerList(const HandlerList& other)
        : _block(other._block)
    {
        if (_block)
            ++_block->Owners;
    }
    HandlerList(HandlerList&& other) noexcept
        : _block(std::exchange(other._block, nullptr))
    {
    }
    HandlerList& operator=(HandlerList other) noexcept
    {
        std::swap(_block, other._block);
        return *this;
    }
    ~HandlerList()
    {
        if (_block && --_block->Owners == 0)
            Free();
    }

    bool IsEmpty() const { return !_block; }
    const Item* begin() const { return _block ? _block->GetItems() : nullptr; }
    const Item* end() const { return _block ? _block->GetItems() + _block->Count : nullptr; }

    /// Without those that have died meanwhile.
    HandlerList With(Item added) const
    {
        HandlerList changed(size_t(end() - begin()) + 1);
        for (const Item& each : *this)
            if (each.IsAlive())
                changed.Append(each);
        changed.Append(std::move(added));
        return changed;
    }

    HandlerList Without(const Item* removed) const
    {
        if (end() - begin() == 1)
            return {};
        HandlerList changed(size_t(end() - begin()) - 1);
        for (const Item& each : *this)
            if (&each != removed)
                changed.Append(each);
        return changed;
    }

private:
    /// The handlers stand behind it.
    struct alignas(Item) Block {
        size_t Owners = 1;
        size_t Count = 0;

        Item* GetItems() { return reinterpret_cast<Item*>(this + 1); }
    };

    explicit HandlerList(size_t capacity)
        : _block(new (::operator new(sizeof(Block) + capacity * sizeof(Item))) Block)
    {
    }

    void Append(Item item)
    {
        new (_block->GetItems() + _block->Count++) Item(std::move(item));
        ++EventHandlerCount;
    }

    [[gnu::noinline]] void Free()
    {
        EventHandlerCount -= _block->Count;
        std::destroy_n(_block->GetItems(), _block->Count);
        ::operator delete(_block);
    }

    Block* _block = nullptr;
};

}
