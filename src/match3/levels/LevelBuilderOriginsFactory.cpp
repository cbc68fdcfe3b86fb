/*
 * Keeps a table that links templates to the numbers by which layouts name them. GetId searches it
 * by template and extends it when needed, while FindOrigin and ReadOrigin only look numbers up.
 */
#include "match3/levels/LevelBuilderOriginsFactory.h"

#include "core/state/nodes/ValueNode.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelBuilderOriginsFactory);

void LevelBuilderOriginsFactory::Describe(Engine::TypeBuilder<LevelBuilderOriginsFactory>& type)
{
    type.Field("_originsDictionary", &LevelBuilderOriginsFactory::_origins);
}

int LevelBuilderOriginsFactory::GetId(const Engine::Ref<Engine::SceneObject>& origin)
{
    int largest = 0;
    for (const auto& [id, each] : _origins) {
        if (each == origin)
            return id;
        largest = std::max(largest, id);
    }
    // One above the largest number, so numbers already in use keep their meaning and gaps stay
    // open: after 1, 2 and 7 comes 8, and an empty table begins at 1.
    _origins.Add(largest + 1, origin);
    return largest + 1;
}

Engine::Ref<Engine::SceneObject> LevelBuilderOriginsFactory::FindOrigin(int id) const
{
    if (const auto origin = _origins.GetOrDefault(id))
        return origin;
    Engine::Log::Warning("OriginsFactory: Was not able to get origin with id - " + std::to_string(id), this);
    Engine::Log::Error("Didn't find origin with id '" + std::to_string(id) + "' in '" + GetName() + "'", this);
    return nullptr;
}

Engine::Ref<Engine::SceneObject> LevelBuilderOriginsFactory::ReadOrigin(const Core::Node& node) const
{
    constexpr int NoId = -1;
    if (dynamic_cast<const Core::NullNode*>(&node))
        return nullptr;
    // A value that can't be read as a number is looked up as -1 instead of passing silently like a
    // null.
    return FindOrigin(Core::ReadValue<int>(node).value_or(NoId));
}

}
