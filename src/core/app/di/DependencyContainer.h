#pragma once

#include "engine/Asset.h"
#include "engine/TypeName.h"

#include <concepts>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Morvane::Engine {
class Component;
class SceneObject;
}

namespace Morvane::Core {

/// What a container gives for a class: a share for an asset, a reference for everything else.
template <class T>
using Resolved = std::conditional_t<std::derived_from<T, Engine::Asset>, Engine::AssetRef<T>, Engine::Ref<T>>;

/// None stands for the default binding of a type; an empty text is an id like any other.
using BindingId = std::optional<std::string_view>;

namespace Detail {
    int TakeContractIndex();
    template <class T>
    int GetContractIndex()
    {
        static const int index = TakeContractIndex();
        return index;
    }
}

/// Gives the objects of a context the services they need, by exactly the type under which those were bound. What it
/// does not know itself it asks of its parents, each with all its ancestors before the next.
class DependencyContainer final : public Engine::Object {
public:
    using Parents = std::vector<Engine::Ref<DependencyContainer>>;

    DependencyContainer() = default;
    explicit DependencyContainer(Parents parents)
        : _parents(std::move(parents))
    {
    }

    /// The first binding of a type and id wins. `Bind<IWalls>(walls)` binds under an interface.
    template <class T>
        requires(std::is_polymorphic_v<T> && !std::derived_from<T, Engine::Asset>)
    void Bind(T& object, BindingId id = {})
    {
        Add<T>(id, Target(Engine::Ref<T>(object)));
    }
    /// May be empty: that is then the answer.
    template <class T>
    void Bind(const Engine::Ref<T>& object, BindingId id = {})
    {
        Add<T>(id, Target(object));
    }
    template <class T>
    void Bind(const Engine::AssetRef<T>& asset, BindingId id = {})
    {
        Bind(asset.GetShared(), id);
    }
    /// The container keeps the object alive.
    template <class T>
    void Bind(const std::shared_ptr<T>& object, BindingId id = {})
    {
        Target target(Engine::Ref<T>(object.get()));
        target.Owner = object;
        Add<T>(id, std::move(target));
    }
    template <class T>
    void BindList(std::vector<Resolved<T>> objects, BindingId id = {})
    {
        BindListLazily<T>([objects = std::move(objects)] { return objects; }, id);
    }

    /// Finds the object when it is first asked for, and again once that one is dead.
    template <class T>
    void BindLazily(std::function<Engine::Ref<T>()> find, BindingId id = {})
    {
        Add<T>(id, {}).Find = [find = std::move(find)] { return Target(find()); };
    }
    template <class T>
    void BindListLazily(std::function<std::vector<Resolved<T>>()> find, BindingId id = {})
    {
        Add<std::vector<T>>(id, {}).Find = [find = std::move(find)] {
            Target target;
            target.Owner = std::make_shared<std::vector<Resolved<T>>>(find());
            return target;
        };
    }

    /// Throws when nothing is bound. A binding may still be empty.
    template <class T>
    Resolved<T> Resolve(BindingId id = {})
    {
        return GetObject<T>(GetTarget<T>(id));
    }
    /// Each reference gets the object that is bound under its type.
    template <template <class> class... Reference, class... T>
    void Resolve(Reference<T>&... references)
    {
        ((references = Resolve<T>()), ...);
    }
    /// Empty when nothing is bound.
    template <class T>
    Resolved<T> ResolveOptional(BindingId id = {})
    {
        const Target* target = Find(Detail::GetContractIndex<T>(), id);
        return target ? GetObject<T>(*target) : Resolved<T>();
    }
    template <class T>
    std::vector<Resolved<T>> ResolveList(BindingId id = {})
    {
        return *static_cast<const std::vector<Resolved<T>>*>(GetTarget<std::vector<T>>(id).Owner.get());
    }

    /// Only when the object wants to be injected; an error goes to the caller.
    void Inject(Engine::Object& object);
    /// Everything on the object and below it; errors are logged, and the others get theirs.
    void InjectGameObject(const Engine::SceneObject& object);
    void InjectComponents(const std::vector<Engine::Ref<Engine::Component>>& components);

private:
    /// A bound object, with its address already turned to the type it is bound under.
    struct Target {
        Target() = default;
        template <class T>
        explicit Target(const Engine::Ref<T>& object)
            : Object(const_cast<std::remove_const_t<T>*>(object.GetRaw()))
            , Identity(object.GetIdentity())
        {
        }

        void* Object = nullptr;
        Engine::Identity Identity;
        std::shared_ptr<void> Owner;
    };

    struct Binding {
        std::optional<std::string> Id;
        Target Found;
        std::function<Target()> Find;
    };

    template <class T>
    Binding& Add(BindingId id, Target target)
    {
        const auto index = size_t(Detail::GetContractIndex<T>());
        if (index >= _bindings.size())
            _bindings.resize(index + 1);
        return _bindings[index].emplace_back(std::optional<std::string>(id), std::move(target), nullptr);
    }
    template <class T>
    static Resolved<T> GetObject(const Target& target)
    {
        if constexpr (std::derived_from<T, Engine::Asset>)
            return std::shared_ptr<T>(target.Owner, static_cast<T*>(target.Object));
        else
            return Engine::Ref<T>(static_cast<T*>(target.Object), target.Identity);
    }
    template <class T>
    const Target& GetTarget(BindingId id)
    {
        if (const Target* target = Find(Detail::GetContractIndex<T>(), id))
            return *target;
        ThrowUnknown(Engine::GetTypeName<T>(), id);
    }

    const Target* Find(int contract, BindingId id);
    [[noreturn]] static void ThrowUnknown(const std::string& type, BindingId id);

    Parents _parents;
    /// By contract index, each list in the order of binding.
    std::vector<std::vector<Binding>> _bindings;
};

}
