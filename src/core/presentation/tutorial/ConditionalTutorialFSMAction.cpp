/*
 * Chooses a tutorial in Init, plays it on entering the step and marks it as completed on leaving.
 */
#include "core/presentation/tutorial/ConditionalTutorialFSMAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(ConditionalTutorialFSMAction);

void ConditionalTutorialFSMAction::Describe(Engine::TypeBuilder<ConditionalTutorialFSMAction>& type)
{
    type.Field("configuration", &ConditionalTutorialFSMAction::_configuration)
        .Field("startTutorialEventName", &ConditionalTutorialFSMAction::_startTutorialEventName);
}

void ConditionalTutorialFSMAction::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instances);
    _tutorial.InjectDependencies(container);
}

void ConditionalTutorialFSMAction::Init()
{
    // The first due entry wins and ends the search. If none is due, _selected stays null and
    // OnEnter finishes at once.
    for (const auto& data : _configuration) {
        const auto instance = _instances->GetInstance(data);
        if (!instance->IsActual())
            continue;
        _selected = instance;
        _tutorial.Select(instance->GetTutorialTemplate(), *data);
        return;
    }
}

void ConditionalTutorialFSMAction::OnEnter()
{
    if (_selected)
        FinishAfter(_tutorial.Play(GetOwner(), _startTutorialEventName));
    else
        Finish();
}

void ConditionalTutorialFSMAction::OnExit()
{
    // Leaving counts as completion, however the step ended. The exchange clears the selection, so
    // entering again plays nothing and completes nothing.
    if (const auto selected = std::exchange(_selected, nullptr))
        selected->Complete();
    _tutorial.Clear();
}

}
