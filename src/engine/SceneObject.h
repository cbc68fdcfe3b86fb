#pragma once

#include "engine/Component.h"
#include "engine/Vector.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Morvane::Engine {

class CloneMap;
class Scene;
struct Quaternion;

enum class Placement { KeepWorld, KeepLocal };
enum class Inactive { Included, Skipped };

/// A named node of a scene or template: its components, its children, and whether it is active.
/// An object outside every scene (a template's, for instance) never wakes, but can be read like any other.
class SceneObject final : public Object {
public:
    explicit SceneObject(std::string name = {});
    ~SceneObject() override;

    /// At the top of the active scene, or below `parent`.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string GetDisplayText() const override;
    /// A free word of the content, to find objects by; see World::FindTagged.
    const std::string& GetTag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }

    Transform& GetTransform() const { return *_transform; }
    Scene* GetScene() const;

    /// The object's own switch. Reactions run inside the call.
    void SetActive(bool isActive);
    bool IsActiveSelf() const { return _isActiveSelf; }
    /// Active itself, below active parents only, and in a scene.
    bool IsActive() const { return _isActive; }

    SceneObject* GetParent() const { return _parent; }
    std::span<const std::unique_ptr<SceneObject>> GetChildren() const { return _children; }
    /// Without a parent the object goes to the top of its scene.
    void SetParent(SceneObject* parent, Placement placement = Placement::KeepWorld);
    size_t GetSiblingIndex() const;
    void SetSiblingIndex(size_t index);
    bool IsBelow(const SceneObject& ancestor) const;
    /// Grows whenever an object changes its place in a tree, also among its siblings.
    static uint32_t GetTreeVersion() { return _treeVersion; }
    /// Direct children by name; "Door/Leaf" is a path of them.
    SceneObject* FindChild(std::string_view path) const;

    /// A copy outside every scene, asleep, with this object's own active flag. References inside the tree turn to the
    /// copy.
    std::unique_ptr<SceneObject> Clone() const;
    /// Puts an object from outside the scenes below `parent`, or at the top of the active scene; it wakes if it is
    /// active.
    static SceneObject& Place(std::unique_ptr<SceneObject> object, SceneObject* parent = nullptr);

    /// Takes a child that is outside every scene, as this object is: for whoever builds templates and scenes.
    void Adopt(std::unique_ptr<SceneObject> child);

    /// Takes effect at the end of the frame. Until then the object still answers.
    void Destroy();
    /// Dead at once; the memory goes at the end of the frame.
    void DestroyNow();

    template <class T>
    T& Add()
    {
        return static_cast<T&>(Add(Type::Get(typeid(T))));
    }
    /// A class derived from Transform takes the place of the object's transform.
    Component& Add(const Type& type);
    std::span<const std::unique_ptr<Component>> GetComponents() const { return _components; }
    static void Destroy(Component& component);

    /// The first component of a class or interface on this object.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    std::vector<Ref<T>> GetAll() const;
    /// On this object first, then below it: depth first, in sibling order.
    template <class T>
    Ref<T> GetInChildren(Inactive inactive = Inactive::Included) const;
    template <class T>
    std::vector<Ref<T>> GetAllInChildren(Inactive inactive = Inactive::Included) const;
    /// On this object first, then upwards.
    template <class T>
    Ref<T> GetInParents() const;

private:
    friend class Component;
    friend class Scene;
    friend class World;

    /// A copy with everything below it, whose references still lead to the original's.
    explicit SceneObject(const SceneObject& original);
    std::unique_ptr<Component> Make(const Type& type);

    template <class T, class Visitor>
    bool VisitBelow(Inactive inactive, const Visitor& visitor) const;

    /// Brings the activity of this object and all below it in line with its switch and its parent.
    void UpdateActivity();
    void SetActivityBelow(bool isParentActive);
    void CollectActive(std::vector<Component*>& found) const;
    static void WakeAndEnable(std::vector<Component*> components);
    void DisableBelow();
    bool DisableOrdinaryBelow(uint32_t treeVersion);
    void CollectFramework(std::vector<Component*>& found) const;

    void Attach(std::unique_ptr<SceneObject> child);
    std::unique_ptr<SceneObject> Detach();
    std::vector<std::unique_ptr<SceneObject>>* GetSiblings() const;
    /// Calls a hook on this object's components whose classes override it.
    void CallOwn(Hook hook, void (Component::*call)());
    void CallBelow(Hook hook, void (Component::*call)());
    void RedirectBelow(const CloneMap& clones);
    void RemoveNow(Component& component);
    void TellDestroyed();
    void DieBelow();
    bool IsPinnedBelow() const;

    static inline uint32_t _treeVersion = 0;

    std::string _name;
    std::string _tag;
    SceneObject* _parent = nullptr;
    Scene* _scene = nullptr; ///< only for objects at the top of one
    Transform* _transform = nullptr;
    std::vector<std::unique_ptr<Component>> _components;
    uint32_t _hooks = 0; ///< those that some class among its components overrides
    std::vector<std::unique_ptr<SceneObject>> _children;
    bool _isActiveSelf = true;
    bool _isActive = false;
};

template <class T>
Ref<T> SceneObject::Get() const
{
    for (const auto& component : _components)
        if (T* found = component->As<T>())
            return { found, component->GetIdentity() };
    return {};
}

template <class T>
std::vector<Ref<T>> SceneObject::GetAll() const
{
    std::vector<Ref<T>> all;
    for (const auto& component : _components)
        if (T* found = component->As<T>())
            all.emplace_back(found, component->GetIdentity());
    return all;
}

/// The visitor answers whether to go on.
template <class T, class Visitor>
bool SceneObject::VisitBelow(Inactive inactive, const Visitor& visitor) const
{
    if (inactive == Inactive::Skipped && !_isActive)
        return true;
    for (const auto& component : _components)
        if (T* found = component->As<T>(); found && !visitor(Ref<T>(found, component->GetIdentity())))
            return false;
    for (const auto& child : _children)
        if (!child->VisitBelow<T>(inactive, visitor))
            return false;
    return true;
}

template <class T>
Ref<T> SceneObject::GetInChildren(Inactive inactive) const
{
    Ref<T> first;
    VisitBelow<T>(inactive, [&first](const Ref<T>& found) {
        first = found;
        return false;
    });
    return first;
}

template <class T>
std::vector<Ref<T>> SceneObject::GetAllInChildren(Inactive inactive) const
{
    std::vector<Ref<T>> all;
    if constexpr (std::same_as<T, Component>)
        all.reserve(_components.size());
    VisitBelow<T>(inactive, [&all](const Ref<T>& found) {
        all.push_back(found);
        return true;
    });
    return all;
}

template <class T>
Ref<T> SceneObject::GetInParents() const
{
    for (const auto* object = this; object; object = object->_parent)
        if (auto found = object->Get<T>())
            return found;
    return {};
}

}
