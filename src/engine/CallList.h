#pragma once

#include "engine/Component.h"

#include <algorithm>
#include <vector>

namespace Morvane::Engine {

/// Components that take part in one phase of the frame, in ascending order of a number.
/// Whoever joins during the phase takes part from the next frame; whoever leaves is not called any more.
class CallList {
public:
    void Add(Component& component, int order)
    {
        if (_isCalling) {
            _joining.push_back({ &component, order });
            return;
        }
        const auto place = std::ranges::upper_bound(_entries, order, {}, &Entry::Order);
        _entries.insert(place, { &component, order });
    }

    void Remove(Component& component)
    {
        std::erase_if(_joining, [&](const Entry& entry) { return entry.Called == &component; });
        const auto found = std::ranges::find(_entries, &component, &Entry::Called);
        if (found == _entries.end())
            return;
        if (!_isCalling) {
            _entries.erase(found);
            return;
        }
        found->Called = nullptr;
        _hasLeft = true;
    }

    template <class Call>
    void ForEach(const Call& call)
    {
        _isCalling = true;
        for (size_t i = 0; i < _entries.size(); ++i)
            if (_entries[i].Called)
                call(*_entries[i].Called);
        _isCalling = false;
        if (std::exchange(_hasLeft, false))
            std::erase_if(_entries, [](const Entry& entry) { return !entry.Called; });
        for (const auto& entry : std::exchange(_joining, {}))
            Add(*entry.Called, entry.Order);
    }

private:
    struct Entry {
        Component* Called;
        int Order;
    };

    std::vector<Entry> _entries;
    std::vector<Entry> _joining;
    bool _isCalling = false;
    bool _hasLeft = false; ///< somebody, during the phase
};

}
