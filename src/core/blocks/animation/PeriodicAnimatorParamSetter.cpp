/*
 * Runs an endless routine from enabling to disabling, which applies all setters to one animator
 * and then pauses for a random time.
 */
#include "core/blocks/animation/PeriodicAnimatorParamSetter.h"

#include "engine/Random.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(PeriodicAnimatorParamSetter);

void PeriodicAnimatorParamSetter::Describe(Engine::TypeBuilder<PeriodicAnimatorParamSetter>& type)
{
    type.Field("_animator", &PeriodicAnimatorParamSetter::_animator)
        .Field("_animatorParameterSetters", &PeriodicAnimatorParamSetter::_animatorParameterSetters)
        .Field("_repeatTimeInterval", &PeriodicAnimatorParamSetter::_repeatTimeInterval);
}

Engine::Routine PeriodicAnimatorParamSetter::Run()
{
    while (true) {
        // The first round comes before any waiting, so each enabling sets the parameters at once.
        for (const auto& setter : _animatorParameterSetters)
            setter->SetTo(*_animator);
        // Drawn anew for each round: with (2, 5) the pause is 2, 3 or 4 seconds.
        co_await Engine::Seconds(float(Engine::Random::Range(_repeatTimeInterval.X, _repeatTimeInterval.Y)));
    }
}

}
