#pragma once

#include "core/app/di/Instantiator.h"

#include <vector>

namespace Morvane::Core {

/// Settings that choose the view for a model and make it.
class BaseModelFactory : public Engine::Asset {
public:
    /// Empty when there is nothing for the model.
    virtual Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent = nullptr, Engine::Vector3 position = {}) const = 0;
};

/// Asks several factories in turn.
class CompositeModelFactory : public BaseModelFactory {
public:
    static void Describe(Engine::TypeBuilder<CompositeModelFactory>& type);
    Engine::Ref<Engine::SceneObject> Create(Engine::Object& model, Instantiator& instantiator,
        Engine::SceneObject* parent, Engine::Vector3 position) const override;

private:
    Engine::Ref<Engine::SceneObject> _default; ///< a template; placed as it is drawn, whatever the position
    std::vector<Engine::AssetRef<BaseModelFactory>> _factories;
};

}
