#pragma once

#include "engine/Ref.h"
#include "engine/Vector.h"
#include "engine/animation/FieldPath.h"

#include <span>
#include <vector>

namespace Morvane::Engine {

class Component;
class SceneObject;

/// The numbers that clips move, found on one object and below it.
class BoundFields {
public:
    BoundFields() = default;
    /// Paths that lead nowhere are logged once, and their numbers lead nowhere too.
    BoundFields(SceneObject& root, std::span<const FieldPath> paths);

    size_t GetCount() const { return _numbers.size(); }
    float Get(size_t index) const;
    void Set(size_t index, float value);
    /// Tells the components whose numbers have changed.
    void Apply();

private:
    enum class Kind { Missing, Float, Integer, Bool, Degrees, Activity };
    struct Number {
        Engine::BoundFields::Kind Kind = Kind::Missing;
        size_t Owner = 0;
        void* Address = nullptr;
        int Part = 0;
    };
    struct Owner {
        Ref<SceneObject> Object;
        Ref<Engine::Component> Component; ///< none for the object's own switch
        Vector3 Degrees = {}; ///< of a transform's rotation
        bool IsTurned = false;
        bool IsChanged = false;
    };

    Number Find(SceneObject& root, const FieldPath& path);
    size_t GetOwner(SceneObject& object, Component* component);

    std::vector<Owner> _owners;
    std::vector<Number> _numbers;
};

}
