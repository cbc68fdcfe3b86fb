#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Match3 {

/// Stands beside the level's start sequence and passes on that the tutorial is over.
class TutorialCompleteEventInvoker final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TutorialCompleteEventInvoker>& type);

    void InvokeTutorialCompleted() { _events.Raise(); }

private:
    Engine::WiredEvent<> _events;
};

}
