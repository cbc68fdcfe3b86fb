/*
 * Finds bindings by the index of their type and then by id, and passes the container to objects
 * that want their dependencies. A binding of its own ends the search even when it is empty, so
 * parents are asked only where none matches.
 */
#include "core/app/di/DependencyContainer.h"

#include "core/app/di/IInjectable.h"
#include "core/app/general/Guarded.h"
#include "engine/Error.h"
#include "engine/SceneObject.h"

#include <algorithm>

namespace Morvane::Core {

int Detail::TakeContractIndex()
{
    // Numbers run from 0 in the order in which types are first used and are shared by all
    // containers, so an index can lie beyond the end of one container's list.
    static int next = 0;
    return next++;
}

const DependencyContainer::Target* DependencyContainer::Find(int contract, BindingId id)
{
    if (size_t(contract) < _bindings.size()) {
        auto& bindings = _bindings[size_t(contract)];
        const auto found = std::ranges::find_if(bindings, [&](const Binding& each) { return each.Id == id; });
        if (found != bindings.end()) {
            const auto place = size_t(found - bindings.begin());
            // A list keeps its result in Owner, so it is looked up once; a single object is looked
            // up again when its identity is no longer alive.
            if (found->Find && !found->Found.Owner && !found->Found.Identity.IsAlive()) {
                Target target = found->Find(); // may itself bind or resolve
                // Indexed afresh, because a binding made during the lookup can reallocate both
                // vectors and leave the iterator dangling. The place still holds, as bindings are
                // only appended.
                _bindings[size_t(contract)][place].Found = std::move(target);
            }
            return &_bindings[size_t(contract)][place].Found;
        }
    }
    for (const auto& parent : _parents)
        if (parent)
            if (const Target* target = parent->Find(contract, id))
                return target;
    return nullptr;
}

void DependencyContainer::ThrowUnknown(const std::string& type, BindingId id)
{
    std::string text = "[IoC] Failed to resolve object of type " + type;
    if (id)
        text += " with id '" + std::string(*id) + "'";
    throw Engine::InvalidOperationError(text);
}

void DependencyContainer::Inject(Engine::Object& object)
{
    if (auto* injectable = dynamic_cast<IInjectable*>(&object))
        injectable->InjectDependencies(*this);
}

void DependencyContainer::InjectGameObject(const Engine::SceneObject& object)
{
    InjectComponents(object.GetAllInChildren<Engine::Component>());
}

void DependencyContainer::InjectComponents(const std::vector<Engine::Ref<Engine::Component>>& components)
{
    for (const auto& reference : components) {
        auto* component = reference.Get();
        if (auto* injectable = component ? component->As<IInjectable>() : nullptr)
            Guarded(component, [&] { injectable->InjectDependencies(*this); });
    }
}

}
