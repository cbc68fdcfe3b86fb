#include "engine/Type.h"

#include "engine/Error.h"
#include "engine/Object.h"

#include <algorithm>
#include <map>
#include <typeindex>
#include <unordered_map>

namespace Morvane::Engine {

namespace {

    std::map<std::string, Type::Getter, std::less<>>& GetRegistry()
    {
        static std::map<std::string, Type::Getter, std::less<>> registry;
        return registry;
    }

    std::unordered_map<std::type_index, Type::Getter>& GetClasses()
    {
        static std::unordered_map<std::type_index, Type::Getter> classes;
        return classes;
    }

    std::vector<const Type*>& GetTypes()
    {
        static std::vector<const Type*> types;
        return types;
    }

    constinit size_t interfaceCount = 0;

}

Field::Field(std::string_view name, const std::type_info& valueType)
    : Name(name)
    , ValueType(valueType)
{
}

Field::~Field() = default;

Type::Type(const std::type_info& info, std::string name)
    : Info(info)
    , Name(std::move(name))
    , _interfacePlaces(interfaceCount, UnknownPlace)
{
    GetTypes().push_back(this);
}

void Type::Register(std::string_view name, const std::type_info& info, Getter getter)
{
    GetRegistry().emplace(name, getter);
    GetClasses().emplace(info, getter);
}

const Type& Type::Get(const std::type_info& info)
{
    const auto found = GetClasses().find(info);
    if (found == GetClasses().end())
        throw InvalidOperationError(GetTypeName(info) + " is not registered");
    return found->second();
}

const Type* Type::Find(std::string_view name)
{
    const auto found = GetRegistry().find(name);
    return found == GetRegistry().end() ? nullptr : &found->second();
}

std::vector<std::string> Type::GetRegisteredNames()
{
    std::vector<std::string> names;
    for (const auto& [name, getter] : GetRegistry())
        names.push_back(name);
    return names;
}

void Type::AddField(const Field* field) { Fields.emplace_back(field); }

Operation& Type::AddOperation(std::string_view name)
{
    Operation& operation = Operations.emplace_back();
    operation.Name = name;
    return operation;
}

void Type::TakeOver(const Type& base)
{
    Fields.insert(Fields.end(), base.Fields.begin(), base.Fields.end());
    Operations.insert(Operations.end(), base.Operations.begin(), base.Operations.end());
    WakeOrder = base.WakeOrder;
    LateOrder = base.LateOrder;
    ApplicationOrder = base.ApplicationOrder;
}

std::unique_ptr<Object> Type::Create() const { return Maker ? Maker() : nullptr; }

const Field* Type::FindField(std::string_view name) const
{
    const auto found = std::ranges::find(Fields, name, [](const auto& field) { return std::string_view(field->Name); });
    return found == Fields.end() ? nullptr : found->get();
}

const Operation* Type::FindOperation(std::string_view name) const
{
    const auto found = std::ranges::find(Operations, name, &Operation::Name);
    return found == Operations.end() ? nullptr : &*found;
}

int Type::AddInterface()
{
    for (const Type* type : GetTypes())
        type->_interfacePlaces.push_back(UnknownPlace);
    return int(interfaceCount++);
}

}
