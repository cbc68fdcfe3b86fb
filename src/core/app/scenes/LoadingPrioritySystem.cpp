/*
 * Keeps the priorities that callers have pushed until their tokens go, and makes the highest one
 * current; when that changes, it sets the frame pace and raises an event.
 */
#include "core/app/scenes/LoadingPrioritySystem.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/graphics/FramePace.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(LoadingPrioritySystem);

void LoadingPrioritySystem::Describe(Engine::TypeBuilder<LoadingPrioritySystem>& type)
{
    type.Field("_defaultPriority", &LoadingPrioritySystem::_defaultPriority);
}

// The default counts only while nothing is pushed, so even a lower pushed value replaces it.
LoadingPriority LoadingPrioritySystem::GetCurrentPriority() const
{
    return _pushed.empty() ? _defaultPriority : *std::ranges::max_element(_pushed);
}

Token LoadingPrioritySystem::PushPriority(LoadingPriority priority)
{
    Change([&] { _pushed.push_back(priority); });
    return Token([system = Engine::Ref(this), priority] {
        if (system)
            system->Change([&] { system->_pushed.erase(std::ranges::find(system->_pushed, priority)); });
    });
}

template <class Action>
void LoadingPrioritySystem::Change(const Action& action)
{
    // With Low as the default, pushing High raises the event; pushing Normal as well changes
    // nothing until High goes.
    const auto previous = GetCurrentPriority();
    action();
    if (GetCurrentPriority() == previous)
        return;
    Engine::FramePace::IsHurried = GetCurrentPriority() == LoadingPriority::High;
    OnPriorityChanged.Raise();
}

}
