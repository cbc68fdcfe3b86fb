#pragma once

#include "core/util/ListUtils.h"
#include "engine/Handler.h"

#include <vector>

namespace Morvane::Core {

/// Calls its handlers by ascending order; equal orders in the sequence of their registration.
template <class... Args>
class OrderedEvent {
public:
    using Handler = Engine::Handler<Args...>;

    void Add(Handler handler, int order) { Add({ std::move(handler), order, false }); }
    /// Only the next call reaches it.
    void AddOnce(Handler handler, int order) { Add({ std::move(handler), order, true }); }
    /// Every registration of the handler, whatever its order.
    void Remove(const Handler& handler)
    {
        std::erase_if(_entries, [&](const Entry& entry) { return entry.Call == handler; });
    }

    /// Ends the running call: the handlers still to come are skipped this time.
    void Cancel() { _isCancelled = true; }

    /// What a handler throws is logged, and the others are called all the same.
    void Invoke(Args... args)
    {
        _isCancelled = false;
        const auto entries = _entries;
        for (const Entry& entry : entries) {
            if (_isCancelled)
                return;
            if (entry.IsOneTime)
                if (const auto found = std::ranges::find(_entries, entry); found != _entries.end())
                    _entries.erase(found);
            entry.Call.Notify(args...);
        }
    }

private:
    struct Entry {
        Handler Call;
        int Order;
        bool IsOneTime;

        bool operator==(const Entry&) const = default;
    };

    void Add(Entry entry)
    {
        std::erase_if(_entries, [](const Entry& each) { return !each.Call.IsAlive(); });
        ListUtils::AddSorted(_entries, std::move(entry), &Entry::Order);
    }

    std::vector<Entry> _entries;
    bool _isCancelled = false;
};

}
