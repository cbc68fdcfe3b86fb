/*
 * Keeps a view listed in RequirementViewProvider from the moment it is enabled until it is
 * disabled, so that flights look for their goal among enabled views. Injection has to precede the
 * first enabling.
 */
#include "match3/presentation/hud/RequirementProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/presentation/hud/RequirementViewProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementProvider);

void RequirementProvider::Describe(Engine::TypeBuilder<RequirementProvider>& type)
{
    type.Field("_flyObject", &RequirementProvider::_flyObject);
}

void RequirementProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_requirementViewProvider);
}

void RequirementProvider::OnEnabled()
{
    RequirementInstancePresenter::OnEnabled();
    _requirementViewProvider->AddProvider(*this);
}

void RequirementProvider::OnDisabled()
{
    RequirementInstancePresenter::OnDisabled();
    // Disabling must also work with no registry at hand; then there is no entry to take out.
    if (_requirementViewProvider)
        _requirementViewProvider->RemoveProvider(*this);
}

}
