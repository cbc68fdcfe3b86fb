/*
 * Collects items in the order of their arrival up to a size set at construction, if wanted without
 * duplicates. TryAdd is the one way in, also for TryAddAll, and its result tells the caller
 * whether to go on offering. Removing items makes room again.
 */
#pragma once

#include "engine/Error.h"

#include <algorithm>
#include <vector>

namespace Morvane::Core {

/// Takes items until it is full: whoever looks for targets offers all that it finds.
template <class T>
class FixedSizeContainer {
public:
    using value_type = T;
    enum class Items { Any, Unique };

    explicit FixedSizeContainer(int size, Items items = Items::Any)
        : _size(size)
        , _isUnique(items == Items::Unique)
    {
        if (size < 0 && !_isUnique)
            throw Engine::ArgumentOutOfRangeError("The size can't be below 0", "size");
    }

    int GetSize() const { return _size; }
    int GetCount() const { return int(_items.size()); }
    bool IsFilled() const { return GetCount() >= _size; }
    bool ContainsUniqueItems() const { return _isUnique; }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

    /// Whether there is room for more, not whether this item was taken.
    bool TryAdd(T item)
    {
        // With size 2 and unique items, adding 5 gives true, 5 again gives true though it is not
        // taken, and 7 gives false though it is.
        if (!IsFilled() && !(_isUnique && Contains(item)))
            _items.push_back(std::move(item));
        return !IsFilled();
    }
    template <class Range>
    bool TryAddAll(const Range& items)
    {
        for (const auto& item : items) {
            // Ends the walk once full, so the rest of a long range is not looked at.
            if (IsFilled())
                break;
            TryAdd(item);
        }
        return !IsFilled();
    }

    bool Contains(const T& item) const { return std::ranges::find(_items, item) != _items.end(); }
    template <class Predicate>
        requires std::predicate<Predicate, const T&>
    bool Contains(Predicate matches) const
    {
        return std::ranges::any_of(_items, matches);
    }

    template <class Predicate>
    void RemoveWhere(Predicate matches)
    {
        std::erase_if(_items, matches);
    }
    void Clear() { _items.clear(); }

private:
    int _size;
    bool _isUnique;
    std::vector<T> _items;
};

}
