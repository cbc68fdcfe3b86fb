/*
 * Goes through the type hierarchy of a model and, for each type that has a present call, offers
 * the model to all components of the view. Types without such a call are skipped before the view
 * is even collected.
 */
#include "core/presentation/presenters/PresenterHub.h"

#include "core/presentation/presenters/IPresenter.h"
#include "core/util/TypeHierarchy.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PresenterHub);

namespace {

    /// The components of a view, row by row.
    std::vector<Engine::Ref<Engine::Component>> CollectView(const Engine::SceneObject& root)
    {
        std::vector<const Engine::SceneObject*> objects { &root };
        std::vector<Engine::Ref<Engine::Component>> components;
        for (size_t i = 0; i < objects.size(); ++i) {
            // Refers to the scene object, not to the vector's element, so the push_back below may
            // move the elements.
            const auto& object = *objects[i];
            for (const auto& component : object.GetComponents())
                components.emplace_back(*component);
            // The root is exempt from the check, or a view whose root carries its own hub would
            // end right there.
            if (i == 0 || !object.Get<PresenterHub>())
                for (const auto& child : object.GetChildren())
                    objects.push_back(child.get());
        }
        return components;
    }

}

void PresenterHub::Initialize(Engine::SceneObject& root, Engine::Object& model)
{
    for (const auto* type : EnumerateTypeHierarchy(typeid(model))) {
        const auto present = Detail::FindPresentCall(*type);
        if (!present)
            continue;
        // Collected anew for each type, so that components made by presenters of an earlier type
        // are reached too. The check is for references that have become empty during the loop.
        for (const auto& component : CollectView(root))
            if (component)
                present(*component, model);
    }
}

}
