/*
 * Holds one object whose class is known only at run time, together with the Type that made it.
 * Copying, reading and redirecting all go through the field list of that Type, so a new class
 * needs no code here. The FieldValue specialization below lets such an owner be a field itself.
 */
#pragma once

#include "engine/TypeBuilder.h"

#include <memory>
#include <utility>

namespace Morvane::Engine {

/// An object of whatever class the content names, owned by one field: { "type": "WaitStep", "seconds": 2 }, or only
/// "WaitStep". Its copy is an object of its own with the same fields.
template <std::derived_from<Object> T>
class OwnedObject {
public:
    OwnedObject() = default;
    explicit OwnedObject(const Type& type)
        : _type(&type)
        , _object(type.Create())
    {
    }
    OwnedObject(OwnedObject&&) noexcept = default;
    OwnedObject(const OwnedObject& other)
    {
        if (!other._object)
            return;
        *this = OwnedObject(*other._type);
        // A new object of the same class is made first, then filled field by field; members that
        // are not in Fields are not carried over.
        for (const auto& field : _type->Fields)
            field->Copy(other._object.get(), _object.get());
    }
    // Taking the other by value serves copies and moves alike, and the old object goes with the
    // parameter.
    OwnedObject& operator=(OwnedObject other) noexcept
    {
        std::swap(_type, other._type);
        std::swap(_object, other._object);
        return *this;
    }

    explicit operator bool() const { return bool(_object); }
    T* Get() const { return static_cast<T*>(_object.get()); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }

private:
    friend struct FieldValue<OwnedObject>;

    // Set whenever there is an object. After a move it stays while the object is gone, so _object
    // tells whether this is empty.
    const Type* _type = nullptr;
    std::unique_ptr<Object> _object;
};

template <class T>
struct FieldValue<OwnedObject<T>> {
    static void Read(OwnedObject<T>& into, const ContentValue& value, ContentReader& reader)
    {
        const bool isNameOnly = value.GetKind() == ContentValue::Kind::Text;
        const ContentValue& name = isNameOnly ? value : value.Get("type");
        const Type& type = ContentReader::FindType(name);
        OwnedObject<T> made(type);
        // Get casts without a check, so an object of another class must be turned away before it
        // is handed on.
        if (!dynamic_cast<T*>(made._object.get()))
            throw ContentError(name, type.Name + " is no " + GetTypeName<T>());
        if (!isNameOnly)
            ReadFields(made._object.get(), type, value, reader);
        // Comes last, so that an error while reading leaves the old object as it was.
        into = std::move(made);
    }
    static void Redirect(OwnedObject<T>& owned, const CloneMap& clones)
    {
        if (owned)
            for (const auto& field : owned._type->Fields)
                field->Redirect(owned._object.get(), clones);
    }
};

}
