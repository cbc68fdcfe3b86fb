/*
 * Scales its own object by the progress of the flight of the MovementSequence beside it, and
 * listens only while enabled. Nothing is set when it is enabled: the scale first changes with the
 * first Updated.
 */
#include "core/presentation/movement/MovementSequenceScaler.h"

#include "core/presentation/movement/MovementSequence.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(MovementSequenceScaler);

void MovementSequenceScaler::Describe(Engine::TypeBuilder<MovementSequenceScaler>& type)
{
    type.Field("_startLocalScale", &MovementSequenceScaler::_startLocalScale)
        .Field("_finishLocalScale", &MovementSequenceScaler::_finishLocalScale);
}

void MovementSequenceScaler::OnEnabled()
{
    GetObject().Get<MovementSequence>()->Updated.Add(WhileEnabled(this), &MovementSequenceScaler::OnUpdated);
}

void MovementSequenceScaler::OnUpdated(MovementSequence&, float part)
{
    // From a scale of 1 to one of 0.5, a part of 0.5 gives 0.75.
    GetTransform().SetLocalScale(Lerp(_startLocalScale, _finishLocalScale, part));
}

}
