#pragma once

#include "engine/TypeName.h"

#include <any>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
class Object;

/// A field that content can set, a clone copies and a clip can move.
/// `instance` is the object as `Object*`, or the record itself for classes without identity.
class Field {
public:
    Field(std::string_view name, const std::type_info& valueType);
    virtual ~Field();

    virtual void* GetAddress(void* instance) const = 0;
    virtual void Read(void* instance, const ContentValue& value, ContentReader& reader) const = 0;
    virtual void Copy(void* from, void* to) const = 0;
    /// References into the copied tree turn to the copy.
    virtual void Redirect(void* instance, const CloneMap& clones) const = 0;

    const std::string Name;
    const std::type_info& ValueType;
};

/// A method that buttons, clips and other content can call by its name, with at most one argument.
struct Operation {
    std::string Name;
    /// None when the method takes no argument, and so the next two.
    const std::type_info* ArgumentType = nullptr;
    std::function<std::any(const ContentValue&, ContentReader&)> ReadArgument;
    std::function<void(std::any& argument, const CloneMap&)> RedirectArgument;
    std::function<void(Object&, const std::any& argument)> Call;
};

/// Calls that the engine makes on a component; only classes that override one are asked.
enum class Hook {
    // made by the world, for as long as the component is enabled
    FixedUpdate,
    Update,
    Motion,
    LateUpdate,
    Start,
    Application,
    // made by the component's object
    Wake,
    Enabled,
    Disabled,
    Destroyed,
    ParentChanged,
    ChildrenChanged,
};

/// Those of one activation that must come before everything else, in this order.
enum class WakeOrder { SceneRoot, Context, LifetimeHandler, SaveGroup, Normal };

/// Who hears of pause, focus, low memory and quit after everybody else: the last save comes last.
enum class ApplicationOrder { Normal, Loading, Saves };

/// All that the engine knows about one class: how to make it, its fields and operations, its place in the frame.
class Type {
public:
    Type(const std::type_info& info, std::string name);

    /// None for a name that no class is registered under.
    static const Type* Find(std::string_view name);
    /// Throws when the class is not registered.
    static const Type& Get(const std::type_info& info);
    static std::vector<std::string> GetRegisteredNames();

    /// Only for classes that can stand alone; records and abstract classes give none.
    std::unique_ptr<Object> Create() const;
    const Field* FindField(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const;
    bool Overrides(Hook hook) const { return Hooks & 1u << int(hook); }
    bool IsCalledByWorld() const { return Hooks & ((1u << int(Hook::Wake)) - 1); }

    void AddField(const Field* field);
    Operation& AddOperation(std::string_view name);
    /// What a base class has described.
    void TakeOver(const Type& base);

    const std::type_info& Info;
    const std::string Name;
    std::vector<std::shared_ptr<const Field>> Fields;
    std::vector<Operation> Operations;
    std::unique_ptr<Object> (*Maker)() = nullptr;
    bool IsComponent = false;
    /// Whether an object is of this class or one derived from it; none for records.
    bool (*IsInstance)(const Object&) = nullptr;
    uint32_t Hooks = 0;
    Engine::WakeOrder WakeOrder = Engine::WakeOrder::Normal;
    /// Place in the late update and in motion, ascending.
    int LateOrder = 0;
    Engine::ApplicationOrder ApplicationOrder = Engine::ApplicationOrder::Normal;

    static constexpr int NoPlace = -1;
    static constexpr int UnknownPlace = -2;
    /// Where an interface lies inside objects of this class; by its `InterfaceIndex`.
    int GetInterfacePlace(int index) const { return _interfacePlaces[size_t(index)]; }
    void SetInterfacePlace(int index, int place) const { _interfacePlaces[size_t(index)] = place; }
    /// Makes room for one more interface in all types, and gives its index.
    static int AddInterface();

    using Getter = const Type& (*)();
    static void Register(std::string_view name, const std::type_info& info, Getter getter);

private:
    mutable std::vector<int> _interfacePlaces; ///< as many as there are interfaces; each filled on first use
};

namespace Detail {
    template <class T>
    inline const int InterfaceIndex = Type::AddInterface();
}

}
