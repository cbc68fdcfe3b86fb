#pragma once

#include "engine/Component.h"
#include "engine/Error.h"
#include "engine/Overrides.h"
#include "engine/Type.h"

#include <concepts>
#include <memory>
#include <type_traits>

namespace Morvane::Engine {

template <class T>
struct FieldValue;

template <class T>
const Type& TypeOf();

/// Takes down what a class tells about itself: `type.Field("_leaf", &DoorPresenter::_leaf)`.
template <class T>
class TypeBuilder {
public:
    explicit TypeBuilder(Type& type)
        : _type(type)
    {
    }

    template <class Value, class Class>
        requires std::derived_from<T, Class>
    TypeBuilder& Field(std::string_view name, Value Class::* member);

    /// A method without or with one argument that content may call.
    template <class Result, class Class, class... Parameters>
        requires std::derived_from<T, Class> && (sizeof...(Parameters) <= 1)
    TypeBuilder& Operation(std::string_view name, Result (Class::*method)(Parameters...));

    /// Takes over what a base class describes.
    template <class Parent>
        requires std::derived_from<T, Parent>
    TypeBuilder& Base()
    {
        const Type& base = TypeOf<Parent>();
        _type.TakeOver(base);
        return *this;
    }

    TypeBuilder& WakeOrder(Engine::WakeOrder order) { return _type.WakeOrder = order, *this; }
    TypeBuilder& LateOrder(int order) { return _type.LateOrder = order, *this; }
    TypeBuilder& ApplicationOrder(Engine::ApplicationOrder order) { return _type.ApplicationOrder = order, *this; }

private:
    Type& _type;
};

namespace Detail {
    template <class T>
    std::type_identity<T> FindDescribed(void (*describe)(TypeBuilder<T>&));
    /// The class itself, or the base from which it has inherited `Describe`.
    template <class T>
    using DescribedClass = typename decltype(FindDescribed(&T::Describe))::type;
}

template <class T>
concept Described = requires { typename Detail::DescribedClass<T>; };

/// Finds out which hooks a class overrides.
struct HookTable {
    template <class T>
    static uint32_t Collect()
    {
        using Plain = void (Component::*)();
        using Told = void (Component::*)(bool);
        uint32_t hooks = 0;
        const auto add = [&hooks](Hook hook, bool isOverridden) { hooks |= uint32_t(isOverridden) << int(hook); };
        add(Hook::Start, MORVANE_OVERRIDES(T, OnStart, Plain));
        add(Hook::FixedUpdate, MORVANE_OVERRIDES(T, OnFixedUpdate, Plain));
        add(Hook::Update, MORVANE_OVERRIDES(T, OnUpdate, Plain));
        add(Hook::Motion, MORVANE_OVERRIDES(T, OnMotion, Plain));
        add(Hook::LateUpdate, MORVANE_OVERRIDES(T, OnLateUpdate, Plain));
        add(Hook::Wake, MORVANE_OVERRIDES(T, OnWake, Plain));
        add(Hook::Enabled, MORVANE_OVERRIDES(T, OnEnabled, Plain));
        add(Hook::Disabled, MORVANE_OVERRIDES(T, OnDisabled, Plain));
        add(Hook::Destroyed, MORVANE_OVERRIDES(T, OnDestroyed, Plain));
        add(Hook::ParentChanged, MORVANE_OVERRIDES(T, OnParentChanged, Plain));
        add(Hook::ChildrenChanged, MORVANE_OVERRIDES(T, OnChildrenChanged, Plain));
        add(Hook::Application, MORVANE_OVERRIDES(T, OnApplicationPaused, Told));
        add(Hook::Application, MORVANE_OVERRIDES(T, OnApplicationFocused, Told));
        add(Hook::Application, MORVANE_OVERRIDES(T, OnLowMemory, Plain));
        add(Hook::Application, MORVANE_OVERRIDES(T, OnApplicationQuitting, Plain));
        return hooks;
    }
};

namespace Detail {

    template <class T>
    T& InstanceOf(void* instance)
    {
        if constexpr (std::derived_from<T, Object>)
            return static_cast<T&>(*static_cast<Object*>(instance));
        else
            return *static_cast<T*>(instance);
    }

    template <class T, class Class, class Value>
    class MemberField final : public Field {
    public:
        MemberField(std::string_view name, Value Class::* member)
            : Field(name, typeid(Value))
            , _member(member)
        {
        }

        void* GetAddress(void* instance) const override { return &Get(instance); }
        void Read(void* instance, const ContentValue& value, ContentReader& reader) const override
        {
            FieldValue<Value>::Read(Get(instance), value, reader);
        }
        void Copy(void* from, void* to) const override { Get(to) = Get(from); }
        void Redirect(void* instance, const CloneMap& clones) const override
        {
            FieldValue<Value>::Redirect(Get(instance), clones);
        }

    private:
        Value& Get(void* instance) const { return InstanceOf<T>(instance).*_member; }

        Value Class::* _member;
    };

    template <class T, class Argument, class Method>
    void DescribeArgument(Operation& operation, Method method)
    {
        operation.ArgumentType = &typeid(Argument);
        operation.ReadArgument = [](const ContentValue& value, ContentReader& reader) {
            Argument argument {};
            FieldValue<Argument>::Read(argument, value, reader);
            return std::any(std::move(argument));
        };
        operation.RedirectArgument = [](std::any& argument, const CloneMap& clones) {
            if (auto* value = std::any_cast<Argument>(&argument))
                FieldValue<Argument>::Redirect(*value, clones);
        };
        operation.Call = [method, name = operation.Name](Object& target, const std::any& argument) {
            const auto* value = std::any_cast<Argument>(&argument);
            if (!value)
                throw ArgumentError(name + " needs an argument of type " + GetTypeName<Argument>());
            (static_cast<T&>(target).*method)(*value);
        };
    }

    template <class T>
    std::unique_ptr<Object> Make()
    {
        return std::unique_ptr<Object>(new T());
    }

    template <class T>
    bool IsInstance(const Object& object)
    {
        return dynamic_cast<const T*>(&object);
    }

    template <class T>
    struct TypeRegistration {
        explicit TypeRegistration(std::string_view name) { Type::Register(name, typeid(T), &TypeOf<T>); }
    };

}

template <class T>
const Type& TypeOf()
{
    static const Type* type = [] {
        auto* made = new Type(typeid(T), GetTypeName<T>());
        made->IsComponent = std::derived_from<T, Component>;
        if constexpr (std::derived_from<T, Component>)
            made->Hooks = HookTable::Collect<T>();
        if constexpr (std::derived_from<T, Object> && std::is_default_constructible_v<T>)
            made->Maker = &Detail::Make<T>;
        if constexpr (std::derived_from<T, Object>)
            made->IsInstance = &Detail::IsInstance<T>;
        TypeBuilder<T> builder(*made);
        if constexpr (Described<T>) {
            if constexpr (std::same_as<Detail::DescribedClass<T>, T>)
                T::Describe(builder);
            else
                builder.template Base<Detail::DescribedClass<T>>();
        }
        return made;
    }();
    return *type;
}

template <class T>
template <class Value, class Class>
    requires std::derived_from<T, Class>
TypeBuilder<T>& TypeBuilder<T>::Field(std::string_view name, Value Class::* member)
{
    _type.AddField(new Detail::MemberField<T, Class, Value>(name, member));
    return *this;
}

template <class T>
template <class Result, class Class, class... Parameters>
    requires std::derived_from<T, Class> && (sizeof...(Parameters) <= 1)
TypeBuilder<T>& TypeBuilder<T>::Operation(std::string_view name, Result (Class::*method)(Parameters...))
{
    Engine::Operation& operation = _type.AddOperation(name);
    if constexpr (sizeof...(Parameters) == 0)
        operation.Call = [method](Object& target, const std::any&) { (static_cast<T&>(target).*method)(); };
    else
        Detail::DescribeArgument<T, std::remove_cvref_t<Parameters>...>(operation, method);
    return *this;
}

}

/// Stands in the .cpp of each class that content may name. What content may set and call there, the class tells in a
/// static `Describe`, which derived classes inherit; one that adds to it begins with `type.Base<Parent>()`.
#define REGISTER_TYPE(T) static const ::Morvane::Engine::Detail::TypeRegistration<T> T##Registration(#T)

#include "engine/content/FieldValue.h"
