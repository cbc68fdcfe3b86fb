#pragma once

#include "engine/CloneMap.h"
#include "engine/Color.h"
#include "engine/Quaternion.h"
#include "engine/TypeBuilder.h"
#include "engine/Vector.h"
#include "engine/content/ContentReader.h"
#include "engine/content/EnumNames.h"

#include <concepts>
#include <optional>
#include <type_traits>
#include <vector>

namespace Morvane::Engine {

/// How a kind of value is read from content, and how the references in it follow their object into a clone.
/// Further kinds add a specialisation beside their class.
template <class T>
struct FieldValue;

template <class T>
concept DescribedRecord = Described<T> && !std::derived_from<T, Object>;

template <>
struct FieldValue<bool> {
    static void Read(bool& into, const ContentValue& value, ContentReader&) { into = value.AsBool(); }
    static void Redirect(bool&, const CloneMap&) { }
};

template <std::integral T>
struct FieldValue<T> {
    static void Read(T& into, const ContentValue& value, ContentReader&)
    {
        const int64_t number = value.AsInteger();
        if (!std::in_range<T>(number))
            throw ContentError(value, "the number is too large");
        into = T(number);
    }
    static void Redirect(T&, const CloneMap&) { }
};

template <std::floating_point T>
struct FieldValue<T> {
    static void Read(T& into, const ContentValue& value, ContentReader&)
    {
        into = std::same_as<T, float> ? T(value.AsFloat()) : T(value.AsNumber());
    }
    static void Redirect(T&, const CloneMap&) { }
};

/// A text, or { "file": "texts/credits.txt" } for the text of that file.
template <>
struct FieldValue<std::string> {
    static void Read(std::string& into, const ContentValue& value, ContentReader&);
    static void Redirect(std::string&, const CloneMap&) { }
};

/// Enumerations by name, or by number; flags as a list of names.
template <class T>
    requires std::is_enum_v<T>
struct FieldValue<T> {
    static void Read(T& into, const ContentValue& value, ContentReader&) { into = T(ReadEnum<T>(value)); }
    static void Redirect(T&, const CloneMap&) { }
};

/// Vectors and colours are lists of numbers. Colours may also be "#RRGGBB" or "#RRGGBBAA".
template <>
struct FieldValue<Vector2> {
    static void Read(Vector2& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Vector2&, const CloneMap&) { }
};
template <>
struct FieldValue<Vector2Int> {
    static void Read(Vector2Int& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Vector2Int&, const CloneMap&) { }
};
template <>
struct FieldValue<Vector3> {
    static void Read(Vector3& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Vector3&, const CloneMap&) { }
};
template <>
struct FieldValue<Vector4> {
    static void Read(Vector4& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Vector4&, const CloneMap&) { }
};
/// Degrees about the view axis, or about all three.
template <>
struct FieldValue<Quaternion> {
    static void Read(Quaternion& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Quaternion&, const CloneMap&) { }
};
template <>
struct FieldValue<Color> {
    static void Read(Color& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(Color&, const CloneMap&) { }
};

/// A mistaken item is reported and left out. Only numbers and texts count by their places, such as the rows of a board:
/// a list of these is taken whole or not at all.
template <class T>
struct FieldValue<std::vector<T>> {
    static void Read(std::vector<T>& into, const ContentValue& value, ContentReader& reader)
    {
        std::vector<T> items;
        for (const auto& item : value.AsList()) {
            try {
                T read {};
                FieldValue<T>::Read(read, item, reader);
                items.push_back(std::move(read));
            } catch (const ContentError& error) {
                if (std::is_arithmetic_v<T> || std::same_as<T, std::string>)
                    throw;
                reader.Report(error);
            }
        }
        into = std::move(items);
    }
    static void Redirect(std::vector<T>& items, const CloneMap& clones)
    {
        if constexpr (!std::is_arithmetic_v<T>)
            for (auto& item : items)
                FieldValue<T>::Redirect(item, clones);
    }
};

template <class T>
struct FieldValue<std::optional<T>> {
    static void Read(std::optional<T>& into, const ContentValue& value, ContentReader& reader)
    {
        into.reset();
        if (value.GetKind() != ContentValue::Kind::Null)
            FieldValue<T>::Read(into.emplace(), value, reader);
    }
    static void Redirect(std::optional<T>& value, const CloneMap& clones)
    {
        if (value)
            FieldValue<T>::Redirect(*value, clones);
    }
};

/// A reference to an object, a component or an interface, inside the file or into a template.
template <class T>
struct FieldValue<Ref<T>> {
    static void Read(Ref<T>& into, const ContentValue& value, ContentReader& reader)
    {
        into = nullptr;
        if (value.GetKind() == ContentValue::Kind::Null)
            return;
        if constexpr (std::derived_from<T, Asset>) {
            into = dynamic_cast<T*>(reader.FindAsset(value).get());
        } else {
            const FoundObject found = reader.FindObject(value);
            if constexpr (std::same_as<T, SceneObject>)
                into = found.Object;
            else
                into = found.Part ? found.Part->As<T>() : found.Object->Get<T>().Get();
        }
        if (!into)
            throw ContentError(value, "\"" + value.AsText() + "\" is no " + GetTypeName<T>());
    }
    static void Redirect(Ref<T>& reference, const CloneMap& clones)
    {
        if constexpr (std::same_as<T, SceneObject>) {
            if (auto* copy = reference ? clones.Find(*reference) : nullptr)
                reference = copy;
        } else if constexpr (!std::derived_from<T, Asset>) {
            const auto* component = dynamic_cast<const Component*>(reference.Get());
            if (auto* copy = component ? clones.Find(*component) : nullptr)
                reference = { copy->As<T>(), copy->GetIdentity() };
        }
    }
};

template <class T>
struct FieldValue<AssetRef<T>> {
    static void Read(AssetRef<T>& into, const ContentValue& value, ContentReader& reader)
    {
        into = nullptr;
        if (value.GetKind() == ContentValue::Kind::Null)
            return;
        into = std::dynamic_pointer_cast<T>(reader.FindAsset(value));
        if (!into)
            throw ContentError(value, "\"" + value.AsText() + "\" is no " + GetTypeName<T>());
    }
    static void Redirect(AssetRef<T>&, const CloneMap&) { }
};

/// A record is an object whose members are the described fields.
void ReadFields(void* instance, const Type& type, const ContentValue& value, ContentReader& reader);

template <DescribedRecord T>
struct FieldValue<T> {
    static void Read(T& into, const ContentValue& value, ContentReader& reader)
    {
        ReadFields(&into, TypeOf<T>(), value, reader);
    }
    static void Redirect(T& record, const CloneMap& clones)
    {
        for (const auto& field : TypeOf<T>().Fields)
            field->Redirect(&record, clones);
    }
};

}
