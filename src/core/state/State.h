#pragma once

#include "core/state/ISynchronizable.h"
#include "core/state/ISynchronizer.h"
#include "core/state/SaveTreeCursor.h"
#include "core/state/synchronizers/DefaultSynchronizer.h"
#include "engine/OrderedMap.h"

#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Morvane::Core {

/// Given with a list or dictionary of plain values: reading fills the elements that are there and adds none.
inline constexpr struct KeepCountOption {
} KeepCount;

/// The one thing that a `Sync` body talks to. It writes the named values into a new save tree, or reads them from a
/// loaded one; a value that the tree lacks stays as it is.
class State {
public:
    DictionaryNode& GetRoot() const { return _cursor.GetRoot(); }

    /// Saves `value` under `id` in the current dictionary. What the options may be depends on its type:
    /// - bool, int, float, std::string, enumerations, dates, vectors …: nothing, or the default, which is not written
    ///   and which a missing id reads as;
    /// - an ISynchronizable, or a pointer to one: nothing; the object stays and reads its own values;
    /// - a pointer: an ISynchronizationFactory that makes the object again, or a function that gives an empty one;
    /// - anything: an ISynchronizer for its type;
    /// - std::vector and OrderedMap: what their elements need, or `KeepCount`. An OrderedMap whose keys are no
    ///   texts needs an IKeySynchronizer before that.
    template <class T, class... Options>
    void Sync(std::string_view id, T&& value, Options&&... options)
    {
        SyncAt({ id, false }, value, options...);
    }

    /// The same for the next element of the current list.
    template <class T, class... Options>
    void SyncElement(T&& value, Options&&... options)
    {
        SyncAt({ {}, true }, value, options...);
    }

    /// For shapes that are nobody's own object. Each needs its end, in reverse order.
    void BeginDictionary(std::string_view id) { _cursor.Begin({ id, false }, Kind::Dictionary); }
    void EndDictionary() { _cursor.End(Kind::Dictionary, Kind::Dictionary); }
    void BeginList(std::string_view id) { _cursor.Begin({ id, false }, Kind::List); }
    void EndList() { _cursor.End(Kind::List, Kind::Dictionary); }
    void BeginDictionaryElement() { _cursor.Begin({ {}, true }, Kind::Dictionary); }
    void EndDictionaryElement() { _cursor.End(Kind::Dictionary, Kind::List); }
    void BeginListElement() { _cursor.Begin({ {}, true }, Kind::List); }
    void EndListElement() { _cursor.End(Kind::List, Kind::List); }

protected:
    State(DictionaryNode& root, SaveTreeCursor::Direction direction, UnknownElements* unknown)
        : _cursor(root, direction, unknown)
    {
    }
    ~State() = default;

private:
    using Kind = SaveTreeCursor::Kind;
    using Place = SaveTreeCursor::Place;

    /// Finds the way to save that fits the type and the options.
    template <class T, class... Options>
    void SyncAt(Place place, T& value, Options&... options);

    template <SaveValue T>
    void SyncValue(Place place, T& value);
    template <class T>
    void SyncWithDefault(Place place, T& value, const T& defaultValue);
    template <class T>
    void SyncThrough(Place place, T& value, ISynchronizer<T>& synchronizer);
    template <class Pointer>
    void SyncMade(Place place, Pointer& object, ISynchronizationFactory<Pointer>& factory);
    template <class Pointer, class Creator>
    void SyncCreated(Place place, Pointer& object, Creator& create);
    void SyncObject(Place place, ISynchronizable& object);

    template <class T, class... Options>
    void SyncItems(Place place, std::vector<T>& items, Options&... options);
    template <class T>
    void SyncItems(Place place, std::vector<T>& items, const KeepCountOption&);
    template <class T, class... Options>
    void SyncItems(Place place, Engine::OrderedMap<std::string, T>& items, Options&... options);
    template <class T>
    void SyncItems(Place place, Engine::OrderedMap<std::string, T>& items, const KeepCountOption&);
    template <class Key, class T, class Keys, class... Options>
        requires(!std::same_as<Key, std::string>)
    void SyncItems(Place place, Engine::OrderedMap<Key, T>& items, Keys& keys, Options&... options);
    template <class Key, class T, class... Options>
    void SyncEntries(Place place, Engine::OrderedMap<Key, T>& items, std::type_identity_t<IKeySynchronizer<Key>>& keys,
        Options&... options);

    template <class... Options, class Container, class Body>
    void ReadContainer(Place place, Kind kind, Container& items, const Body& read);
    template <class T, class... Options>
    std::vector<T> ReadItems(Options&... options);
    template <class Key, class T, class... Options>
    Engine::OrderedMap<Key, T> ReadEntries(IKeySynchronizer<Key>& keys, Options&... options);
    /// For containers that keep their elements.
    void CheckNotNull(Place place) const;

    SaveTreeCursor _cursor;
};

}

#include "core/state/StateTemplates.h"
