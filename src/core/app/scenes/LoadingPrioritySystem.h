#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/general/Token.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Core {

enum class LoadingPriority { Low = 0, BelowNormal = 1, Normal = 2, High = 4 };

/// The highest priority that a running load asks for; it tells the others to leave time for it.
class LoadingPrioritySystem final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LoadingPrioritySystem>& type);

    LoadingPriority GetCurrentPriority() const;
    Token PushPriority(LoadingPriority priority);

    Engine::Event<> OnPriorityChanged;

private:
    template <class Action>
    void Change(const Action& action);

    LoadingPriority _defaultPriority = LoadingPriority::Low;

    std::vector<LoadingPriority> _pushed;
};

}
