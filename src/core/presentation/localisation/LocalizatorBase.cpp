/*
 * Registers for every later change of language and shows the present texts at once.
 */
#include "core/presentation/localisation/LocalizatorBase.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"

namespace Morvane::Core {

void LocalizatorBase::InjectDependencies(DependencyContainer& container) { container.Resolve(_localizationSystem); }

void LocalizatorBase::OnWake()
{
    _localizationSystem->LocalizationChanged.Add(this, &LocalizatorBase::OnLocalizationChanged);
    // The event tells only of changes still to come, so what is already loaded has to be shown
    // here.
    OnLocalizationChanged();
}

}
