/*
 * Waits for the shared event of a completed level, looks up the level in play in its list, and
 * raises the event set for it there. Init uses the injected manager, so dependencies must be
 * resolved before it runs. If there is no general event, nothing is subscribed.
 */
#include "match3/blocks/EventSenderOnLevelComplete.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(EventSenderOnLevelComplete);

void EventLevelData::Describe(Engine::TypeBuilder<EventLevelData>& type)
{
    type.Field("levelReference", &EventLevelData::levelReference)
        .Field("completionEvent", &EventLevelData::completionEvent);
}

void EventSenderOnLevelComplete::Describe(Engine::TypeBuilder<EventSenderOnLevelComplete>& type)
{
    type.Field("_eventLevelData", &EventSenderOnLevelComplete::_eventLevelData)
        .Field("_levelCompletedEventAsset", &EventSenderOnLevelComplete::_levelCompletedEventAsset);
}

void EventSenderOnLevelComplete::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _currentLevel);
}

void EventSenderOnLevelComplete::Init()
{
    _levelCompletedEvent = _dataVariablesManager->GetEventShared<>(_levelCompletedEventAsset);
    if (_levelCompletedEvent)
        _levelCompletedEvent->Add(this, &EventSenderOnLevelComplete::OnLevelCompleted);
}

void EventSenderOnLevelComplete::OnLevelCompleted()
{
    auto& assets = Engine::AssetStore::Current();
    const auto level = assets.FindPath(_currentLevel->GetCurrentLevelReference().GetName());
    // Levels are the same if their names lead to the same path in the asset store. If several
    // entries match, only the first one's event is raised.
    const auto found = std::ranges::find_if(
        _eventLevelData, [&](const auto& each) { return assets.FindPath(each.levelReference.GetName()) == level; });
    // A level that isn't found must not count, since its empty result could equal that of an entry
    // that isn't found either.
    if (!level || found == _eventLevelData.end())
        return;
    if (const auto event = _dataVariablesManager->GetEventShared<>(found->completionEvent))
        event->Raise();
}

}
