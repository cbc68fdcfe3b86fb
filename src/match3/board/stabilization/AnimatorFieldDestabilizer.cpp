/*
 * Turns entering and leaving marked animator states into a count, and reports to the stabilization
 * system only when the count leaves 0 or returns to it. With overlapping states the count may run
 * 0, 1, 2, 1, 0, which makes two reports, not four.
 */
#include "match3/board/stabilization/AnimatorFieldDestabilizer.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(AnimatorFieldDestabilizer);

void AnimatorFieldDestabilizer::Describe(Engine::TypeBuilder<AnimatorFieldDestabilizer>& type)
{
    type.Operation("OnDestabilizingStateEntered", &AnimatorFieldDestabilizer::OnDestabilizingStateEntered)
        .Operation("OnDestabilizingStateExited", &AnimatorFieldDestabilizer::OnDestabilizingStateExited);
}

void AnimatorFieldDestabilizer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_fieldStabilizationSystem);
}

// Adding it makes the board check it in a later update, so it is noticed even if it is already
// unstable and reports nothing.
void AnimatorFieldDestabilizer::OnEnabled() { _fieldStabilizationSystem->AddDestabilizer(*this); }
void AnimatorFieldDestabilizer::OnDisabled() { _fieldStabilizationSystem->RemoveDestabilizer(*this); }

std::string AnimatorFieldDestabilizer::GetDebugStateDescription() const
{
    return "transform id: " + std::to_string(GetIdentity().Slot);
}

void AnimatorFieldDestabilizer::SetCounter(int counter)
{
    // Leaving a state after a reset would give -1; it becomes 0, equals the previous count and
    // reports nothing.
    const int previous = std::exchange(_counter, std::max(counter, 0));
    if (previous != 0 && _counter == 0) {
        // IsStable reads the hold, so it is released before the report; below it is taken before
        // the report for the same reason.
        _destabilizing.Release();
        TellStabilized();
    } else if (previous == 0 && _counter != 0) {
        _destabilizing = ViewHold(*this, Core::Defer([] { }));
        TellDestabilized();
    }
}

}
