/*
 * Runs a number to its new value by a tween, or sets it at once when the easing is off or the
 * change is small.
 */
#include "core/presentation/movement/CounterTweener.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <cstdlib>

namespace Morvane::Core {

void CounterTweener::Describe(Engine::TypeBuilder<CounterTweener>& type)
{
    type.Field("_easing", &CounterTweener::_easing)
        .Field("_easingDuration", &CounterTweener::_easingDuration)
        .Field("_deltaThreshold", &CounterTweener::_deltaThreshold);
}

void CounterTweener::Start(
    const Engine::Object& owner, int from, int to, Engine::Handler<float> updated, Engine::Handler<> completed)
{
    // Also needed before a jump, or the old count would go on and overwrite the new value.
    Stop();
    // With a threshold of 1, going from 5 to 6 jumps and from 5 to 7 runs.
    if (_easing.IsEnabled() && std::abs(to - from) > _deltaThreshold) {
        _tween = Engine::Tweens::Change(owner, float(from), float(to), _easingDuration, std::move(updated))
                     .SetEasing(_easing)
                     .WhenCompleted(std::move(completed));
        return;
    }
    updated(float(to));
    if (completed)
        completed();
}

}
