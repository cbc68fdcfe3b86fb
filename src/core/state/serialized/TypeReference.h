#pragma once

#include "engine/TypeBuilder.h"

#include <typeinfo>

namespace Morvane::Core {

/// A class that the content chooses by its registered name. None until it is set.
template <class TBase>
class TypeReference {
public:
    const Engine::Type* GetType() const { return _type; }
    void SetType(const Engine::Type* type) { _type = type; }
    /// Whether the object is of exactly this class.
    bool IsTypeOf(const TBase& object) const { return _type && _type->Info == typeid(object); }

private:
    const Engine::Type* _type = nullptr;
};

}

template <class TBase>
struct Morvane::Engine::FieldValue<Morvane::Core::TypeReference<TBase>> {
    static void Read(Core::TypeReference<TBase>& into, const ContentValue& value, ContentReader&)
    {
        const Type& type = ContentReader::FindType(value);
        if (const auto sample = type.Create(); sample && !dynamic_cast<TBase*>(sample.get()))
            throw ContentError(value, "\"" + value.AsText() + "\" is no " + GetTypeName<TBase>());
        into.SetType(&type);
    }
    static void Redirect(Core::TypeReference<TBase>&, const CloneMap&) { }
};
