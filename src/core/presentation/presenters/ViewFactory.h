#pragma once

#include "core/app/instances/ModelToGameObjectFactory.h"
#include "core/presentation/presenters/PresenterHub.h"

namespace Morvane::Core {

/// Makes the view of a model, placed within its parent, and has its presenters show the model.
template <class TModel>
class ViewFactory : public ModelSubclassToGameObjectFactory<TModel> {
public:
    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const override
    {
        return Create(model, model, instantiator, parent, position);
    }
    /// The same for presenters of something that belongs to the model.
    Engine::Ref<Engine::SceneObject> Create(const Engine::Object& model, Engine::Object& presented,
        Instantiator& instantiator, Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const
    {
        const auto source = this->Choose(model);
        if (!source)
            return {};
        auto& view = instantiator.Instantiate(*source, position, parent, Engine::Placement::KeepLocal);
        PresenterHub::Initialize(view, presented);
        return view;
    }
};

}
