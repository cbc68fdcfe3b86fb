/*
 * Keeps two records for a context: a table of what must be disposed or stop listening, and a list
 * of spawned objects to destroy at the end. `Initialize` and `Add` enter objects first and call
 * `Init` afterwards; `Dispose` empties the table in descending order and then destroys the spawned
 * objects, newest first. `_gaps` holds the free indices of the table, and `_places` leads from an
 * identity's slot to an index, so that no search is needed. Before `Initialize`, `Add` only logs
 * an error and `Dispose` does nothing.
 */
#include "core/app/di/ObjectLifetime.h"

#include "core/app/di/IInitable.h"
#include "core/app/general/Guarded.h"
#include "engine/Log.h"

#include <algorithm>
#include <functional>

namespace Morvane::Core {

namespace {

    // `Part` is a bare pointer and would dangle if an earlier call destroyed the component;
    // `Source` tells whether it is still there.
    template <class Interface>
    struct OrderedPart {
        LifetimeOrder Order;
        Interface* Part;
        Engine::Ref<Engine::Object> Source;
    };

    LifetimeOrder GetLifetimeOrder(Engine::Component& component)
    {
        const auto* provider = component.As<IObjectLifetimeOrderProvider>();
        return provider ? provider->GetOrder() : LifetimeOrder::Normal;
    }

    /// Those on the object and below it.
    template <class Interface>
    void Collect(const Engine::SceneObject& object, std::vector<OrderedPart<Interface>>& parts)
    {
        // An object's own components come before those below it. With equal orders that holds for
        // `DisposeGameObject` too, because `std::greater` reverses the orders but not the sequence
        // within one.
        for (const auto& component : object.GetComponents())
            if (auto* part = component->template As<Interface>())
                parts.push_back({ GetLifetimeOrder(*component), part, *component });
        for (const auto& child : object.GetChildren())
            Collect(*child, parts);
    }

    /// Equal orders stay as they stand.
    template <class Interface, class Compare>
    std::vector<OrderedPart<Interface>> CollectSorted(const Engine::SceneObject& object, const Compare& compare)
    {
        std::vector<OrderedPart<Interface>> parts;
        parts.reserve(16);
        Collect(object, parts);
        if (!std::ranges::is_sorted(parts, compare, &OrderedPart<Interface>::Order)) // like most are
            std::ranges::stable_sort(parts, compare, &OrderedPart<Interface>::Order);
        return parts;
    }

    // The list belongs to this round alone, so an `Init` that spawns objects starts a round of its
    // own without disturbing this one.
    void CallInit(const std::vector<OrderedPart<IInitable>>& initables)
    {
        for (const auto& [order, initable, source] : initables)
            if (source)
                Guarded(source.Get(), [called = initable] { called->Init(); });
    }

}

/// The context's own objects are switched off before it ends.
static bool HasLeft(Engine::Object& source)
{
    const auto* component = dynamic_cast<Engine::Component*>(&source);
    // A plain object fails the cast and so never counts as having left.
    return component && component->IsAlive() && component->GetObject().IsActive();
}

// Listening ends after `Dispose`, and also when that throws, because `Guarded` catches the
// exception.
void ObjectLifetime::CallDispose(const Disposable& disposable)
{
    if (disposable.Called)
        Guarded(disposable.Source.Get(), [&] { disposable.Called->Dispose(); });
    disposable.Source->EndListening();
}

void ObjectLifetime::Initialize(const std::vector<Engine::Ref<Engine::SceneObject>>& roots)
{
    // Raised before the first `Init`, so that an `Init` can already spawn objects through `Add`.
    if (std::exchange(_isInitialized, true))
        return;
    std::vector<OrderedPart<IInitable>> initables;
    for (const auto& root : roots) {
        if (!root)
            continue;
        // Sorting is done for each root alone: a `Saving` component of the first root is
        // initialised before a `SaveFiles` one of the second. In `Dispose` the orders count across
        // all roots.
        AddDisposables(*root);
        std::ranges::move(CollectSorted<IInitable>(*root, std::less()), std::back_inserter(initables));
    }
    CallInit(initables);
}

void ObjectLifetime::Add(Engine::SceneObject& object)
{
    if (!_isInitialized) {
        Engine::Log::Error("An object was spawned before its context was initialised and gets no Init", &object);
        return;
    }
    Keep(object);
    AddDisposables(object);
    CallInit(CollectSorted<IInitable>(object, std::less()));
}

void ObjectLifetime::Keep(Engine::SceneObject& object)
{
    // Dead references are swept only when the vector is full, just before it would grow: with 64
    // places and 20 dead, 44 remain and no new memory is needed.
    if (_spawned.size() == _spawned.capacity())
        std::erase(_spawned, nullptr);
    _spawned.emplace_back(object);
}

void ObjectLifetime::Add(const std::shared_ptr<Engine::Object>& object)
{
    if (!_isInitialized) {
        Engine::Log::Error("An object was made before its context was initialised and gets no Init", object.get());
        return;
    }
    auto* const disposable = dynamic_cast<IDisposable*>(object.get());
    auto* const initable = dynamic_cast<IInitable*>(object.get());
    // An object with only an `Init` is entered as well, which keeps it alive and ends its
    // listening with the context.
    if (disposable || initable) {
        const auto* provider = dynamic_cast<IObjectLifetimeOrderProvider*>(object.get());
        AddDisposable(
            { provider ? provider->GetOrder() : LifetimeOrder::Normal, disposable, object, Engine::Ref(object.get()) });
    }
    if (initable)
        CallInit({ { LifetimeOrder::Normal, initable, object.get() } });
}

void ObjectLifetime::AddDisposables(const Engine::SceneObject& object)
{
    // No `Share` is given, as components belong to their scene object.
    for (const auto& component : object.GetComponents())
        if (auto* disposable = component->As<IDisposable>(); disposable || component->As<IInitable>())
            AddDisposable(
                { GetLifetimeOrder(*component), disposable, nullptr, Engine::Ref<Engine::Object>(*component) });
    for (const auto& child : object.GetChildren())
        AddDisposables(*child);
}

// Ignores an object that is already entered, so that it is disposed once. With entries 0 to 2 and
// 1 freed, the next newcomer takes 1 and the one after it 3.
void ObjectLifetime::AddDisposable(Disposable disposable)
{
    const auto identity = disposable.Source.GetIdentity();
    if (Find(identity))
        return;
    if (_gaps.empty()) {
        _gaps.push_back(_disposables.size());
        _disposables.emplace_back();
    }
    if (identity.Slot >= _places.size())
        _places.resize(identity.Slot + 1);
    _places[identity.Slot] = _gaps.back();
    _disposables[_gaps.back()] = std::move(disposable);
    _gaps.pop_back();
}

// A place is not reset when its entry goes, and newly grown places are 0, so it may point past the
// end or at another object's entry. The bounds and the full identity are therefore both checked.
ObjectLifetime::Disposable* ObjectLifetime::Find(Engine::Identity object)
{
    if (object.Slot >= _places.size() || _places[object.Slot] >= _disposables.size())
        return nullptr;
    auto& found = _disposables[_places[object.Slot]];
    return found.Source && found.Source.GetIdentity() == object ? &found : nullptr;
}

void ObjectLifetime::DisposeObject(Engine::Identity object)
{
    auto* const found = Find(object);
    if (!found)
        return;
    // Taken out and its index freed before the call: `Dispose` may add objects, which can move the
    // table and invalidate `found`, and a repeated request for this object finds nothing.
    const auto disposable = std::exchange(*found, {});
    _gaps.push_back(size_t(found - _disposables.data()));
    CallDispose(disposable);
}

void ObjectLifetime::DisposeGameObject(Engine::SceneObject& object)
{
    object.SetActive(false);
    // Goes through all components, since those without an entry must stop listening too.
    for (const auto& component : CollectSorted<Engine::Component>(object, std::greater())) {
        DisposeObject(component.Source.GetIdentity());
        component.Part->EndListening();
    }
    object.Destroy();
}

void ObjectLifetime::RemoveFromContext(const Engine::SceneObject& object) { std::erase(_spawned, &object); }

void ObjectLifetime::Dispose()
{
    if (!_isInitialized)
        return;
    // With the table taken out whole, a `DisposeObject` called from some `Dispose` finds none of
    // these entries and cannot dispose one twice.
    auto disposables = std::exchange(_disposables, {});
    _gaps.clear();
    _places.clear();
    // Gaps have an empty `Source`, which the loop below would dereference.
    std::erase_if(disposables, [](const Disposable& each) { return !each.Source; });
    // `Saving` goes first and `SaveFiles` last; equal orders stay in table order.
    std::ranges::stable_sort(disposables, std::greater(), &Disposable::Order);
    for (const auto& disposable : disposables)
        if (disposable.Called || !HasLeft(*disposable.Source))
            CallDispose(disposable);
    // Each is removed before it is destroyed, so the loop holds no iterator that a change to the
    // list could invalidate.
    while (!_spawned.empty()) {
        const auto newest = _spawned.back();
        _spawned.pop_back();
        if (newest)
            newest->Destroy();
    }
    _isInitialized = false;
}

}
