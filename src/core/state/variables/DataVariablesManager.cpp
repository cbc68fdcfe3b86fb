/*
 * Finds the variables and events of one instance id.
 */
#include "core/state/variables/DataVariablesManager.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DataVariablesManager);

DataVariablesManager::Objects* DataVariablesManager::FindInstance(const Engine::Ref<InstanceId>& instanceId)
{
    const std::string id = instanceId ? instanceId->GetId() : "";
    // A new id gets its empty map here, ready to be filled.
    return id.empty() ? nullptr : &_instances[id];
}

}
