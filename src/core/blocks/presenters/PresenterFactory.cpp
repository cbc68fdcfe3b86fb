/*
 * Finds the view for a model, keeps one instance of it below this object and initializes that
 * instance with the model. _template remembers which view the instance was made from, so the same
 * view is reused for the next model.
 */
#include "core/blocks/presenters/PresenterFactory.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PresenterFactory);

void PresenterFactory::Describe(Engine::TypeBuilder<PresenterFactory>& type)
{
    type.Field("_modelToPresenterMap", &PresenterFactory::_modelToPresenterMap);
}

void PresenterFactory::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void PresenterFactory::Initialize(Engine::Asset& model)
{
    const auto* found = _modelToPresenterMap.Find(&model);
    // An unlisted model and one listed with an empty view both give null, which removes the
    // present instance.
    const auto wanted = found ? *found : nullptr;
    if (wanted != _template) {
        if (_presenter)
            _instantiator->DisposeGameObject(_presenter->GetObject());
        _presenter = wanted ? _instantiator->Instantiate(wanted, &GetObject(), Engine::Placement::KeepLocal) : nullptr;
        _template = wanted;
    }
    if (_presenter)
        _presenter->Initialize(model);
}

void PresenterFactory::Dispose()
{
    _presenter = nullptr;
    _template = nullptr;
}

}
