#pragma once

#include <cstddef>
#include <iterator>
#include <vector>

namespace Morvane::Engine {

/// Places for items kept elsewhere. The place freed last is given out first; without free ones the list grows.
template <class T>
class SlotList {
public:
    /// Gives the item's place, by which it is removed.
    size_t Add(T* item)
    {
        if (_free.empty()) {
            _slots.push_back(item);
            return _slots.size() - 1;
        }
        const size_t place = _free.back();
        _free.pop_back();
        _slots[place] = item;
        return place;
    }

    void Remove(size_t place)
    {
        _slots[place] = nullptr;
        _free.push_back(place);
    }

    void Clear()
    {
        _slots.clear();
        _free.clear();
    }

    /// Stands on a place, not on an item: changes to the list do not disturb it.
    template <class Item>
    class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = std::remove_const_t<Item>;
        using difference_type = std::ptrdiff_t;
        using pointer = Item*;
        using reference = Item&;

        Iterator() = default;
        Iterator(const std::vector<T*>& slots, size_t index)
            : _slots(&slots)
            , _index(index)
        {
            SkipFree();
        }

        Item& operator*() const { return *(*_slots)[_index]; }
        Item* operator->() const { return (*_slots)[_index]; }
        Iterator& operator++()
        {
            ++_index;
            SkipFree();
            return *this;
        }
        Iterator operator++(int)
        {
            auto before = *this;
            ++*this;
            return before;
        }
        /// Every place at or beyond the end is the end.
        bool operator==(const Iterator& other) const
        {
            return _index == other._index || (IsAtEnd() && other.IsAtEnd());
        }

    private:
        bool IsAtEnd() const { return !_slots || _index >= _slots->size(); }
        void SkipFree()
        {
            while (!IsAtEnd() && !(*_slots)[_index])
                ++_index;
        }

        const std::vector<T*>* _slots = nullptr;
        size_t _index = 0;
    };

    template <class Item>
    auto begin() const
    {
        return Iterator<Item>(_slots, 0);
    }
    template <class Item>
    auto end() const
    {
        return Iterator<Item>(_slots, size_t(-1));
    }

private:
    std::vector<T*> _slots;
    std::vector<size_t> _free;
};

}
