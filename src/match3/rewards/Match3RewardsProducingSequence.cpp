/*
 * Runs one flight that drops rewards: an optional ignite clip, take-off, the drop on the way, the
 * end. StartSequence sets the flags and starts the routine, and the flight's updates then lead to
 * the drop. The end can come from the routine, from outside or from disabling, and two flags
 * shared by all these ways keep the drop and the finish from being raised twice.
 */
#include "match3/rewards/Match3RewardsProducingSequence.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/PlayToEnd.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(Match3RewardsProducingSequence);

void Match3RewardsProducingSequence::Describe(Engine::TypeBuilder<Match3RewardsProducingSequence>& type)
{
    type.Field("_dropPointRatio", &Match3RewardsProducingSequence::_dropPointRatio)
        .Field("_movementEndPoint", &Match3RewardsProducingSequence::_movementEndPoint)
        .Field("_clips", &Match3RewardsProducingSequence::_clips)
        .Field("_igniteAnimName", &Match3RewardsProducingSequence::_igniteAnimName)
        .Field("_inFlightAnimName", &Match3RewardsProducingSequence::_inFlightAnimName);
}

void Match3RewardsProducingSequence::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void Match3RewardsProducingSequence::OnStart()
{
    // A sequence may have been started before this runs; switching the object off then would end
    // it.
    if (!_isSequencing)
        GetObject().SetActive(false);
}

void Match3RewardsProducingSequence::OnDisabled() { FinishProducingSequence(); }

void Match3RewardsProducingSequence::StartSequence(Core::AfterMovement after)
{
    // Set before the object is activated, because OnStart would otherwise switch it off again.
    _isSequencing = true;
    _dropPointReached = false;
    GetObject().SetActive(true);
    Start(Run(after));
}

Engine::Routine Match3RewardsProducingSequence::Run(Core::AfterMovement after)
{
    if (_clips && !_igniteAnimName.empty())
        co_await Engine::PlayToEnd(_clips, _igniteAnimName);
    Started.Raise();
    if (_clips && !_inFlightAnimName.empty())
        _clips->Play(_inFlightAnimName);
    const auto flight = GetObject().GetInChildren<Core::MovementSequence>();
    const auto target = _transformLookupSystem->FindTransform(_movementEndPoint);
    // Removed first, so that a second sequence on the same flight does not leave the handler there
    // twice.
    flight->Updated.Remove(this, &Match3RewardsProducingSequence::OnFlightUpdated);
    flight->Updated.Add(this, &Match3RewardsProducingSequence::OnFlightUpdated);
    // Without a target the object's own position serves as the end, so the sequence still comes to
    // its finish.
    flight->Move((target ? *target : GetTransform()).GetPosition(), after);
    // The flight may be gone after its movement, hence the null check; that counts as landed.
    co_await Engine::Until([flight] { return !flight || !flight->IsMoving(); });
    FinishProducingSequence();
}

void Match3RewardsProducingSequence::OnFlightUpdated(Core::MovementSequence&, float part)
{
    // With a ratio of 0.5, updates of 0.4, 0.6 and 0.8 drop at 0.6; Drop ignores the one at 0.8.
    if (part >= _dropPointRatio)
        Drop();
}

void Match3RewardsProducingSequence::Drop()
{
    if (_isSequencing && !std::exchange(_dropPointReached, true))
        DropPointReached.Raise(GetTransform().GetPosition());
}

void Match3RewardsProducingSequence::FinishProducingSequence()
{
    // Has to come before the flag is cleared, since Drop does nothing outside a sequence. An end
    // before the drop point thus still drops, and before Finished.
    Drop();
    if (std::exchange(_isSequencing, false))
        Finished.Raise();
}

}
