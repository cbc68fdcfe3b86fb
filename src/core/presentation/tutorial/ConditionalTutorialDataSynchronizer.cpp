/*
 * Keeps the GUIDs of completed tutorials in a list that is saved with the group. Injection has to
 * come before Init, which registers this object with the save group under a fixed name.
 */
#include "core/presentation/tutorial/ConditionalTutorialDataSynchronizer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(ConditionalTutorialDataSynchronizer);

void ConditionalTutorialDataSynchronizer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_saveGroup);
}

void ConditionalTutorialDataSynchronizer::Init()
{
    _saveGroup->RegisterSynchronizable("ConditionalTutorialDataSynchronizer", *this);
}

// One call serves both directions; another key would no longer find the list in existing saves.
void ConditionalTutorialDataSynchronizer::Sync(State& state) { state.Sync("CompletedDataIds", _completedDataIds); }

bool ConditionalTutorialDataSynchronizer::IsDataCompleted(const ConditionalTutorialData& data) const
{
    return std::ranges::find(_completedDataIds, data.GetGuid()) != _completedDataIds.end();
}

void ConditionalTutorialDataSynchronizer::SetDataCompleted(const ConditionalTutorialData& data)
{
    // Completing a tutorial twice leaves a single entry.
    if (!IsDataCompleted(data))
        _completedDataIds.push_back(data.GetGuid());
}

}
