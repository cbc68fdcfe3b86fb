#pragma once

#include "engine/Routine.h"

#include <memory>
#include <vector>

namespace Morvane::Engine {

class Component;
class SceneObject;

/// A started routine with its place and what it waits for.
struct RunningRoutine {
    RunningRoutine(Component& owner, Routine routine);

    /// Runs until the next wait or the end.
    void Resume();
    /// Whether the wait is over. A condition that throws ends the routine.
    bool IsDue();
    bool HasEnded() const;
    /// Destroys the routine's locals; one that runs right now goes on to its next wait first.
    void End();

    Component* Owner;
    Routine Root;
    Routine::Handle Current;
    Wait Waiting;
    uint64_t WaitFrame = 0;
    bool IsResuming = false;
    bool IsStopped = false;
};

/// All started routines, in the order of their start.
class RoutineList {
public:
    std::shared_ptr<RunningRoutine> Start(Component& owner, Routine routine);
    void EndInactive();
    void EndAll(const Component& owner);
    /// Each routine whose wait is over goes on once.
    void Resume(enum Wait::Phase phase);

private:
    std::vector<std::shared_ptr<RunningRoutine>> _routines;
};

}
