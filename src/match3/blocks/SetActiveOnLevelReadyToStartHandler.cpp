/*
 * Enables one configured component when the level start notifier reports that the level is ready;
 * Init subscribes, so the notifier must be resolved before it.
 */
#include "match3/blocks/SetActiveOnLevelReadyToStartHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/start/LevelStartNotifier.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SetActiveOnLevelReadyToStartHandler);

void SetActiveOnLevelReadyToStartHandler::Describe(Engine::TypeBuilder<SetActiveOnLevelReadyToStartHandler>& type)
{
    type.Field("_component", &SetActiveOnLevelReadyToStartHandler::_component);
}

void SetActiveOnLevelReadyToStartHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelStartNotifier);
}

void SetActiveOnLevelReadyToStartHandler::Init()
{
    // Added with `this` rather than WhileEnabled, so the subscription is not tied to this
    // component's being enabled.
    _levelStartNotifier->LevelReadyToBeStarted.Add(this, &SetActiveOnLevelReadyToStartHandler::OnLevelReadyToBeStarted);
}

void SetActiveOnLevelReadyToStartHandler::OnLevelReadyToBeStarted()
{
    // Content should leave the component off; one already on only earns a warning.
    if (_component->IsEnabled())
        Engine::Log::Warning("SetActiveOnLevelReadyToStartHandler activates already active component", this);
    _component->SetEnabled(true);
}

}
