/*
 * Builds and changes the tree of objects and keeps the cached activity of each in step with it. An
 * object owns its components and children, and finds its scene by climbing to the top of its tree.
 * SetActive, Place and SetParent lead to UpdateActivity, which sets the flags of the whole subtree
 * before it wakes, enables or disables components. Hooks may change the tree during a walk, so
 * walks that call them go by index or over a collected list, and what is removed goes to
 * World::Bury.
 */
#include "engine/SceneObject.h"

#include "engine/CloneMap.h"
#include "engine/Error.h"
#include "engine/Scene.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <algorithm>

namespace Morvane::Engine {

SceneObject::SceneObject(std::string name)
    : _name(std::move(name))
{
    // The transform is the first component of every object; Add and the copy constructor rely on
    // finding it at the front.
    Add(TypeOf<Transform>());
}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::Create(std::string name, SceneObject* parent)
{
    return Place(std::make_unique<SceneObject>(std::move(name)), parent);
}

std::string SceneObject::GetDisplayText() const { return _name + " (SceneObject)"; }

Scene* SceneObject::GetScene() const { return _parent ? _parent->GetScene() : _scene; }

void SceneObject::SetActive(bool isActive)
{
    if (_isActiveSelf == isActive)
        return;
    // Stored even below an inactive parent, where it shows no effect until that parent becomes
    // active.
    _isActiveSelf = isActive;
    UpdateActivity();
}

void SceneObject::UpdateActivity()
{
    const bool isParentActive = _parent ? _parent->_isActive : _scene != nullptr;
    if (_isActive == (isParentActive && _isActiveSelf))
        return;
    SetActivityBelow(isParentActive);
    if (_isActive) {
        std::vector<Component*> components;
        components.reserve(_components.size());
        CollectActive(components);
        WakeAndEnable(std::move(components));
    } else {
        DisableBelow();
    }
}

void SceneObject::SetActivityBelow(bool isParentActive)
{
    const bool isActive = isParentActive && _isActiveSelf;
    // An unchanged flag means that everything below is in line already. When a parent turns on, a
    // child whose own switch is off stops the walk here, and its subtree stays inactive.
    if (_isActive == isActive)
        return;
    _isActive = isActive;
    for (const auto& child : _children)
        child->SetActivityBelow(isActive);
}

// Lists parents before their children. The list is complete before the first hook runs, so waking
// doesn't depend on iterators into a tree that hooks may change.
void SceneObject::CollectActive(std::vector<Component*>& found) const
{
    if (!_isActive)
        return;
    for (const auto& component : _components)
        found.push_back(component.get());
    for (const auto& child : _children)
        child->CollectActive(found);
}

void SceneObject::WakeAndEnable(std::vector<Component*> components)
{
    // Only the few framework classes have to move; everybody else stays in hierarchy order.
    const auto getOrder = [](const Component* each) { return each->GetType().WakeOrder; };
    // Moves a component of special order to the left, behind those whose order is not greater, so
    // equals keep their hierarchy order. If A, B, C, D have the orders 1, 1, 0, 0 and 1 is Normal,
    // C goes to the front and D follows it: C, D, A, B.
    for (auto each = components.begin(); each != components.end(); ++each)
        if (getOrder(*each) != WakeOrder::Normal)
            std::rotate(
                std::ranges::upper_bound(components.begin(), each, getOrder(*each), {}, getOrder), each, each + 1);
    for (Component* component : components) {
        // Read again for each component, because the hooks of an earlier one may have switched
        // this object off since the list was made.
        if (component->_object->_isActive)
            component->Wake();
        component->Enable();
    }
}

// Ordinary components go first, in hierarchy order, and framework ones after them in reverse wake
// order, so that ordinary ones can still use them while they are being disabled.
void SceneObject::DisableBelow()
{
    auto& world = World::Current();
    ++world._switchingOff;
    // The version is read anew for each pass; the loop ends with a pass during which nothing
    // moved.
    while (!DisableOrdinaryBelow(_treeVersion)) { }

    std::vector<Component*> framework;
    CollectFramework(framework);
    std::ranges::stable_sort(framework, {}, [](const Component* each) { return each->GetType().WakeOrder; });
    for (auto component = framework.rbegin(); component != framework.rend(); ++component)
        if (!(*component)->_object->_isActive)
            (*component)->Disable();
    // Goes by the activity at this moment, after the hooks: routines of an object that a hook has
    // switched on again continue.
    world._routines.EndInactive();
    --world._switchingOff;
}

/// False when somebody has moved objects meanwhile, and the walk must begin again.
bool SceneObject::DisableOrdinaryBelow(uint32_t treeVersion)
{
    // A hook has switched this object on again, so its subtree is left alone.
    if (_isActive)
        return true;
    for (size_t i = 0; i < _components.size(); ++i) {
        if (_components[i]->GetType().WakeOrder != WakeOrder::Normal)
            continue;
        _components[i]->Disable();
        // The indexes can't be trusted after a change. If a hook moves child 0 away, the former
        // child 1 slides to index 0, and going on with index 1 would skip it.
        if (_treeVersion != treeVersion)
            return false;
    }
    for (size_t i = 0; i < _children.size(); ++i)
        if (!_children[i]->DisableOrdinaryBelow(treeVersion))
            return false;
    return true;
}

void SceneObject::CollectFramework(std::vector<Component*>& found) const
{
    for (const auto& component : _components)
        if (component->_isRunning && component->GetType().WakeOrder != WakeOrder::Normal)
            found.push_back(component.get());
    for (const auto& child : _children)
        child->CollectFramework(found);
}

SceneObject& SceneObject::Place(std::unique_ptr<SceneObject> object, SceneObject* parent)
{
    SceneObject& placed = *object;
    placed._transform->MarkMoved();
    if (parent) {
        parent->Attach(std::move(object));
        parent->CallOwn(Hook::ChildrenChanged, &Component::OnChildrenChanged);
    } else {
        Scene& scene = World::Current().GetActiveScene();
        placed._scene = &scene;
        scene._roots.push_back(std::move(object));
    }
    // Comes last, so that components wake when the object has its place and the parent's hooks
    // have run.
    placed.UpdateActivity();
    return placed;
}

void SceneObject::Adopt(std::unique_ptr<SceneObject> child)
{
    child->_transform->MarkMoved();
    Attach(std::move(child));
}

void SceneObject::Attach(std::unique_ptr<SceneObject> child)
{
    // Marks the change for walks in progress. The scene pointer is cleared below because only
    // objects at the top hold one; the others reach it through their parents.
    ++_treeVersion;
    child->_parent = this;
    child->_scene = nullptr;
    _children.push_back(std::move(child));
}

std::unique_ptr<SceneObject> SceneObject::Detach()
{
    auto* siblings = GetSiblings();
    if (!siblings)
        throw InvalidOperationError("An object outside every scene belongs to its template: " + _name);
    ++_treeVersion;
    const auto place = siblings->begin() + std::ptrdiff_t(GetSiblingIndex());
    // Ownership is taken out before the slot is erased; otherwise erasing would destroy this
    // object inside its own method. The caller must keep the result.
    auto self = std::move(*place);
    siblings->erase(place);
    _parent = nullptr;
    _scene = nullptr;
    return self;
}

std::vector<std::unique_ptr<SceneObject>>* SceneObject::GetSiblings() const
{
    if (_parent)
        return &_parent->_children;
    return _scene ? &_scene->_roots : nullptr;
}

size_t SceneObject::GetSiblingIndex() const
{
    const auto* siblings = GetSiblings();
    if (!siblings)
        return 0;
    return size_t(std::ranges::find(*siblings, this, [](const auto& each) { return each.get(); }) - siblings->begin());
}

void SceneObject::SetSiblingIndex(size_t index)
{
    auto* siblings = GetSiblings();
    if (!siblings)
        return;
    const size_t current = GetSiblingIndex();
    // Too large an index means the last place: 9 among four siblings becomes 3. The list holds at
    // least this object, so the subtraction can't wrap.
    index = std::min(index, siblings->size() - 1);
    const auto begin = siblings->begin();
    // Rotating shifts the siblings in between by one and keeps their order. In A, B, C, D, moving
    // D to 1 gives A, D, B, C, and moving B to 3 gives A, C, D, B.
    if (index < current)
        std::rotate(
            begin + std::ptrdiff_t(index), begin + std::ptrdiff_t(current), begin + std::ptrdiff_t(current) + 1);
    else
        std::rotate(
            begin + std::ptrdiff_t(current), begin + std::ptrdiff_t(current) + 1, begin + std::ptrdiff_t(index) + 1);
    ++_treeVersion;
}

void SceneObject::SetParent(SceneObject* parent, Placement placement)
{
    if (parent == _parent)
        return;
    // Such a parent would close a ring in which the objects own each other and climbing never
    // ends.
    if (parent && (parent == this || parent->IsBelow(*this)))
        throw InvalidOperationError("An object can't hang below itself: " + _name);

    // Scene, old parent and position are read before Detach clears the links.
    Scene* const scene = parent ? nullptr : GetScene();
    SceneObject* const oldParent = _parent;
    const Vector3 position = _transform->GetPosition();
    const auto change = _transform->PrepareForParent(parent ? parent->_transform : nullptr, placement);

    auto self = Detach();
    if (parent) {
        parent->Attach(std::move(self));
    } else {
        _scene = scene;
        scene->_roots.push_back(std::move(self));
    }
    _transform->MarkMoved(change);
    if (placement == Placement::KeepWorld)
        _transform->SetPosition(position);

    // Below an inactive parent the object is disabled before the hooks run. If it is to wake
    // instead, that waits for the last call, after the hooks. A call that finds nothing to change
    // returns at once.
    if (!(parent ? parent->_isActive : scene != nullptr))
        UpdateActivity();
    CallBelow(Hook::ParentChanged, &Component::OnParentChanged);
    if (oldParent)
        oldParent->CallOwn(Hook::ChildrenChanged, &Component::OnChildrenChanged);
    if (parent)
        parent->CallOwn(Hook::ChildrenChanged, &Component::OnChildrenChanged);
    UpdateActivity();
}

void SceneObject::CallOwn(Hook hook, void (Component::*call)())
{
    // A quick way out for objects without such a hook. Make adds bits and RemoveNow leaves them,
    // so a set bit may be outdated, and the loop still asks each class.
    if (!(_hooks & 1u << int(hook)))
        return;
    for (size_t i = 0; i < _components.size(); ++i)
        if (_components[i]->GetType().Overrides(hook))
            _components[i]->Call(call);
}

void SceneObject::CallBelow(Hook hook, void (Component::*call)())
{
    CallOwn(hook, call);
    for (size_t i = 0; i < _children.size(); ++i)
        _children[i]->CallBelow(hook, call);
}

// Starts at the parent, so an object is not below itself.
bool SceneObject::IsBelow(const SceneObject& ancestor) const
{
    for (const auto* object = _parent; object; object = object->_parent)
        if (object == &ancestor)
            return true;
    return false;
}

// Takes one name per call: "Door/Leaf" looks for "Door" here and for "Leaf" below it. Only the
// first child of a name is followed, so a "Leaf" below a second "Door" is not found.
SceneObject* SceneObject::FindChild(std::string_view path) const
{
    const size_t slash = path.find('/');
    const auto name = path.substr(0, slash);
    const auto found =
        std::ranges::find(_children, name, [](const auto& child) { return std::string_view(child->_name); });
    if (found == _children.end())
        return nullptr;
    return slash == std::string_view::npos ? found->get() : (*found)->FindChild(path.substr(slash + 1));
}

Component& SceneObject::Add(const Type& type)
{
    auto owned = Make(type);
    Component* const component = owned.get();
    if (auto* transform = component->As<Transform>()) {
        if (_transform) {
            transform->_position = _transform->_position;
            transform->_rotation = _transform->_rotation;
            transform->_scale = _transform->_scale;
            // The new transform takes over the front place, and `owned` now holds the old one,
            // which is buried.
            _components.front().swap(owned);
            World::Bury(std::move(owned));
        } else {
            _components.push_back(std::move(owned));
        }
        _transform = transform;
    } else {
        _components.push_back(std::move(owned));
    }
    // On an active object the component's hooks run before the caller gets it, so whatever the
    // caller sets on it comes after them.
    if (_isActive)
        WakeAndEnable({ component });
    return *component;
}

std::unique_ptr<Component> SceneObject::Make(const Type& type)
{
    auto made = type.IsComponent ? type.Create() : nullptr;
    if (!made)
        throw InvalidOperationError(type.Name + " is no component");
    std::unique_ptr<Component> component(static_cast<Component*>(made.release()));
    // Set after construction, so a component's constructor can't use its type or object yet.
    component->_type = &type;
    component->_object = this;
    _hooks |= type.Hooks;
    return component;
}

// Works in two steps, because a field may refer to an object that is copied later: references are
// redirected once the whole copy exists.
std::unique_ptr<SceneObject> SceneObject::Clone() const
{
    std::unique_ptr<SceneObject> copy(new SceneObject(*this));
    copy->RedirectBelow({ *this, *copy });
    return copy;
}

SceneObject::SceneObject(const SceneObject& original)
    : _name(original._name)
    , _tag(original._tag)
    , _isActiveSelf(original._isActiveSelf)
{
    _components.reserve(original._components.size());
    for (const auto& component : original._components) {
        const Type& type = component->GetType();
        // Make, unlike Add, neither wakes the component nor treats a transform specially, so the
        // copies keep the original order with the transform in front.
        Component& copy = *_components.emplace_back(Make(type));
        copy._isEnabled = component->_isEnabled;
        for (const auto& field : type.Fields)
            field->Copy(static_cast<Object*>(component.get()), static_cast<Object*>(&copy));
    }
    _transform = _components.front()->As<Transform>();
    _children.reserve(original._children.size());
    for (const auto& child : original._children)
        Attach(std::unique_ptr<SceneObject>(new SceneObject(*child)));
}

void SceneObject::RedirectBelow(const CloneMap& clones)
{
    for (const auto& component : _components)
        for (const auto& field : component->GetType().Fields)
            field->Redirect(static_cast<Object*>(component.get()), clones);
    for (const auto& child : _children)
        child->RedirectBelow(clones);
}

// Only queues the object; the tree stays as it is for now.
void SceneObject::Destroy() { World::Current()._dyingObjects.emplace_back(this); }

void SceneObject::Destroy(Component& component) { World::Current()._dyingComponents.emplace_back(&component); }

void SceneObject::DestroyNow()
{
    if (!IsAlive())
        return;
    SetActive(false);
    TellDestroyed();
    // Read after the hooks, which may have moved the object, and before Detach clears it.
    SceneObject* const parent = _parent;
    auto self = Detach();
    DieBelow();
    World::Bury(std::move(self));
    if (parent)
        parent->CallOwn(Hook::ChildrenChanged, &Component::OnChildrenChanged);
}

void SceneObject::RemoveNow(Component& component)
{
    component.StopAllRoutines();
    component.Disable();
    component.TellDestroyed();
    component.Die();
    // Searched only now, because the hooks above may have added or removed components and shifted
    // the places.
    const auto place = std::ranges::find(_components, &component, [](const auto& each) { return each.get(); });
    World::Bury(std::move(*place));
    _components.erase(place);
    // No object has moved, but the component indexes have shifted, and the new version makes a
    // running DisableOrdinaryBelow start again.
    ++_treeVersion;
}

void SceneObject::TellDestroyed()
{
    // The bits cover this object's own components only, so the children are visited in either
    // case.
    if (_hooks & 1u << int(Hook::Destroyed))
        for (size_t i = 0; i < _components.size(); ++i)
            _components[i]->TellDestroyed();
    for (size_t i = 0; i < _children.size(); ++i)
        _children[i]->TellDestroyed();
}

// DestroyNow calls this after the Destroyed hooks, so that these don't yet find the tree dead.
void SceneObject::DieBelow()
{
    for (const auto& component : _components)
        component->Die();
    for (const auto& child : _children)
        child->DieBelow();
    Die();
}

// Freeing an object frees everything it owns, so a single pin anywhere below counts for the whole
// tree.
bool SceneObject::IsPinnedBelow() const
{
    const auto isPinned = [](const auto& component) { return component->_pins > 0; };
    return _pins > 0 || std::ranges::any_of(_components, isPinned) ||
        std::ranges::any_of(_children, [](const auto& child) { return child->IsPinnedBelow(); });
}

}
