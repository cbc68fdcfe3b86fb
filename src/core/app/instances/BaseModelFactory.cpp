/*
 * Asks the factories in list order and takes the first view made; when none gives one, the default
 * template is instantiated, or the result is empty without it.
 */
#include "core/app/instances/BaseModelFactory.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(CompositeModelFactory);

void CompositeModelFactory::Describe(Engine::TypeBuilder<CompositeModelFactory>& type)
{
    type.Field("_default", &CompositeModelFactory::_default).Field("_factories", &CompositeModelFactory::_factories);
}

Engine::Ref<Engine::SceneObject> CompositeModelFactory::Create(
    Engine::Object& model, Instantiator& instantiator, Engine::SceneObject* parent, Engine::Vector3 position) const
{
    // An earlier factory hides the later ones, so the order of the list matters.
    for (const auto& factory : _factories)
        if (auto view = factory->Create(model, instantiator, parent, position))
            return view;
    if (!_default)
        return {};
    return instantiator.Instantiate(*_default, parent, Engine::Placement::KeepLocal);
}

}
