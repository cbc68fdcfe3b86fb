#pragma once

#include "engine/Error.h"
#include "engine/TypeBuilder.h"

#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

namespace Morvane {

/// A field that content sets otherwise, for objects that a test makes itself. The type must be exactly the field's.
template <class Value, class Class>
Value& GetField(Class& object, std::string_view name)
{
    const auto* field = Engine::TypeOf<Class>().FindField(name);
    if (!field || field->ValueType != typeid(Value))
        throw Engine::ArgumentError("There is no " + Engine::GetTypeName<Value>() + " " + std::string(name), "name");
    if constexpr (std::derived_from<Class, Engine::Object>)
        return *static_cast<Value*>(field->GetAddress(static_cast<Engine::Object*>(&object)));
    else
        return *static_cast<Value*>(field->GetAddress(&object));
}
template <class Class, class Value>
void SetField(Class& object, std::string_view name, Value value)
{
    GetField<Value>(object, name) = std::move(value);
}

}
