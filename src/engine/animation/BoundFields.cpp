/*
 * Turns field paths into numbers that are read and written by index. The constructor resolves each
 * path once, to an address, an angle or the object's active switch, and groups the numbers by
 * owner, a pair of object and component. Set stores a value and marks the owner; Apply then tells
 * each marked component once, however many of its numbers moved. The active switch is the
 * exception: Set flips it at once.
 */
#include "engine/animation/BoundFields.h"

#include "engine/Color.h"
#include "engine/Quaternion.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/animation/PlaybackSystem.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <typeinfo>

namespace Morvane::Engine {

namespace {

    Component* FindComponent(const SceneObject& object, const std::string& name)
    {
        if (name == "Transform")
            return &object.GetTransform(); // also when it is a rectangle
        for (const auto& component : object.GetComponents())
            if (component->GetType().Name == name)
                return component.get();
        return nullptr;
    }

    /// How many floats a value of that type is made of; 0 when it is something else.
    int CountFloats(const std::type_info& type)
    {
        if (type == typeid(float))
            return 1;
        if (type == typeid(Vector2))
            return 2;
        if (type == typeid(Vector3))
            return 3;
        return type == typeid(Vector4) || type == typeid(Color) ? 4 : 0;
    }

}

BoundFields::BoundFields(SceneObject& root, std::span<const FieldPath> paths)
{
    for (const FieldPath& path : paths) {
        // A path that is not found still gets its entry, so number i belongs to path i.
        // ClipPlayer::Show relies on this when it pairs fields with tracks.
        _numbers.push_back(Find(root, path));
        if (_numbers.back().Kind == Kind::Missing)
            PlaybackSystem::ReportOnce("Nothing moves: there is no " + path.GetText() + " on " + root.GetName(), &root);
    }
}

size_t BoundFields::GetOwner(SceneObject& object, Component* component)
{
    // One owner for each pair lets the three angles of a transform share the same Degrees and
    // flags. Its index is handed out, since the list may still grow and move its elements.
    const auto isSame = [&](const Owner& owner) { return owner.Object == &object && owner.Component == component; };
    auto found = std::ranges::find_if(_owners, isSame);
    if (found == _owners.end())
        found = _owners.insert(found, { object, component });
    return size_t(found - _owners.begin());
}

BoundFields::Number BoundFields::Find(SceneObject& root, const FieldPath& path)
{
    SceneObject* object = path.Object.empty() ? &root : root.FindChild(path.Object);
    if (!object)
        return {};
    if (path.Component == "SceneObject")
        return path.Field == "active" ? Number { Kind::Activity, GetOwner(*object, nullptr) } : Number {};

    Component* component = FindComponent(*object, path.Component);
    const Field* field = component ? component->GetType().FindField(path.Field) : nullptr;
    if (!field)
        return {};
    const size_t owner = GetOwner(*object, component);
    // A quaternion has no float for a single angle, so the angles are kept in the owner, beginning
    // with the present rotation. A path to the whole rotation means part 2, the turn about Z.
    if (field->ValueType == typeid(Quaternion) && component == &object->GetTransform()) {
        _owners[owner].Degrees = object->GetTransform().GetLocalRotation().ToEuler();
        return { Kind::Degrees, owner, nullptr, path.Part == FieldPath::WholeField ? 2 : path.Part };
    }
    void* address = field->GetAddress(static_cast<Object*>(component));
    // A negative part counts as 0. Part 1 of a Vector3 passes, as 1 < 3, and the address moves on
    // by one float to Y. For an int or a bool the count is 0, so these fall through to the checks
    // below.
    const int part = std::max(path.Part, 0);
    if (part < CountFloats(field->ValueType))
        return { Kind::Float, owner, static_cast<float*>(address) + part };
    if (field->ValueType == typeid(int))
        return { Kind::Integer, owner, address };
    if (field->ValueType == typeid(bool))
        return { Kind::Bool, owner, address };
    return {};
}

float BoundFields::Get(size_t index) const
{
    const Number& number = _numbers[index];
    // The kind must be checked before the owner is looked up: a missing number carries the index
    // 0, which may be another number's owner or none at all.
    const Owner* owner = number.Kind == Kind::Missing ? nullptr : &_owners[number.Owner];
    if (!owner || !owner->Object)
        return 0;
    switch (number.Kind) {
    case Kind::Float:
        return *static_cast<float*>(number.Address);
    case Kind::Integer:
        return float(*static_cast<int*>(number.Address));
    case Kind::Bool:
        return *static_cast<bool*>(number.Address);
    case Kind::Degrees:
        return std::array { owner->Degrees.X, owner->Degrees.Y, owner->Degrees.Z }[size_t(number.Part)];
    default:
        return owner->Object->IsActiveSelf();
    }
}

void BoundFields::Set(size_t index, float value)
{
    const Number& number = _numbers[index];
    if (number.Kind == Kind::Missing)
        return;
    Owner& owner = _owners[number.Owner];
    if (number.Kind == Kind::Activity) {
        if (owner.Object)
            owner.Object->SetActive(value >= 0.5f);
        return;
    }
    if (!owner.Component)
        return;
    // Stores the value and tells whether it differs from the old one, so that writing the same
    // value marks nothing. An int of 3 that is set to 3.4 is rounded to 3 and stays unmarked.
    const auto set = [](auto& field, auto wanted) { return std::exchange(field, wanted) != wanted; };
    switch (number.Kind) {
    case Kind::Float:
        owner.IsChanged |= set(*static_cast<float*>(number.Address), value);
        break;
    case Kind::Integer:
        owner.IsChanged |= set(*static_cast<int*>(number.Address), int(std::round(value)));
        break;
    case Kind::Bool:
        owner.IsChanged |= set(*static_cast<bool*>(number.Address), value >= 0.5f);
        break;
    default:
        // Only the remembered angle changes here. Apply builds the rotation from all three, so
        // that moving X, Y and Z sets it once.
        owner.IsTurned |= set(number.Part == 0 ? owner.Degrees.X
                : number.Part == 1             ? owner.Degrees.Y
                                               : owner.Degrees.Z,
            value);
        owner.IsChanged |= owner.IsTurned;
    }
}

void BoundFields::Apply()
{
    for (Owner& owner : _owners) {
        if (!owner.IsChanged || !owner.Component)
            continue;
        // The flags are cleared before the calls, so a number set during OnFieldsChanged marks its
        // owner anew. The rotation is written first, so the component already finds it in place.
        owner.IsChanged = false;
        if (std::exchange(owner.IsTurned, false))
            owner.Object->GetTransform().SetLocalRotation(Quaternion::FromEuler(owner.Degrees));
        owner.Component->OnFieldsChanged();
    }
}

}
