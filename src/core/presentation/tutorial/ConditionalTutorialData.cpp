/*
 * Decides whether a tutorial is due by joining the saved record of completed ones with the
 * condition of the derived class.
 */
#include "core/presentation/tutorial/ConditionalTutorialData.h"

#include "core/presentation/tutorial/ConditionalTutorialDataSynchronizer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(ConditionalTutorialDataInstanceContainer);

void ConditionalTutorialData::Describe(Engine::TypeBuilder<ConditionalTutorialData>& type)
{
    type.Field("_tutorialTemplate", &ConditionalTutorialData::_tutorialTemplate);
}

void ConditionalTutorialDataInstance::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_synchronizer);
}

bool ConditionalTutorialDataInstance::IsActual()
{
    // The record is asked first, so a completed tutorial never evaluates its condition again.
    // Needs the injected synchronizer.
    return !_synchronizer->IsDataCompleted(*_baseData) && IsActualInternal();
}

void ConditionalTutorialDataInstance::Complete() { _synchronizer->SetDataCompleted(*_baseData); }

}
