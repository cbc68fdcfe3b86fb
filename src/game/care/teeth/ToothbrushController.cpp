/*
 * Turns the movement of a dragged brush into foam, haptics and progress. Each move looks for the
 * nearest tagged object around the bristles: the seek tooth gives a reaction and holds the foam
 * back, while dirt gets a trail once the delay is over. The progress lives in a shared variable,
 * and the care step learns of both cases through events.
 */
#include "game/care/teeth/ToothbrushController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "game/services/haptics/HapticSystem.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ToothbrushController);

void ToothbrushController::Describe(Engine::TypeBuilder<ToothbrushController>& type)
{
    type.Base<DraggedTool>()
        .Field("_raycastPoint", &ToothbrushController::_raycastPoint)
        .Field("_castRadius", &ToothbrushController::_castRadius)
        .Field("_dirtTag", &ToothbrushController::_dirtTag)
        .Field("_seekToothTag", &ToothbrushController::_seekToothTag)
        .Field("_trailTemplate", &ToothbrushController::_trailTemplate)
        .Field("_particleSpawnDelay", &ToothbrushController::_particleSpawnDelay)
        .Field("_reactHapticType", &ToothbrushController::_reactHapticType)
        .Field("_additionalDelayAfterReact", &ToothbrushController::_additionalDelayAfterReact)
        .Field("_progressVariableAsset", &ToothbrushController::_progressVariableAsset)
        .Field("_step", &ToothbrushController::_step);
}

void ToothbrushController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _hapticSystem);
    _progressVariable =
        container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_progressVariableAsset);
    // The variable is shared, so it may hold the end of an earlier brushing; a 1 left in it would
    // end the wait of the care step at once.
    _progressVariable->SetValue(0);
}

void ToothbrushController::OnTransform()
{
    const auto target = FindNearest({ _dirtTag, _seekToothTag }, _castRadius);
    if (!target)
        return;
    // Only the nearest object counts: dirt within reach gets no foam while the seek tooth is
    // nearer.
    if (target->GetTag() == _seekToothTag) {
        _hapticSystem->CallHaptic(_reactHapticType);
        // Set anew at each such move, so the foam stays away until the delay has passed since the
        // last touch.
        _nextSpawnTime = Engine::Clock::GetTime() + _additionalDelayAfterReact;
        SeekToothTouched.Raise();
    } else if (_nextSpawnTime < Engine::Clock::GetTime())
        LeaveTrail(*target);
}

/// From the bristles, and no further than that.
Engine::Ref<Engine::SceneObject> ToothbrushController::FindNearest(
    const std::vector<std::string>& tags, float distance) const
{
    // The limit shrinks to each find, so one pass gives the nearest. The comparison is strict: on
    // a tie the earlier tag wins, which is dirt in OnTransform, and with nothing inside the limit
    // the result is empty.
    Engine::Ref<Engine::SceneObject> nearest;
    for (const auto& tag : tags)
        for (const auto& target : Engine::World::Current().FindTagged(tag)) {
            const auto way = target->GetTransform().GetPosition() - _raycastPoint->GetPosition();
            if (way.Flat().Length() < distance) {
                nearest = target;
                distance = way.Flat().Length();
            }
        }
    return nearest;
}

/// Where little is left to brush, each trail counts for more than a step.
void ToothbrushController::LeaveTrail(Engine::SceneObject& dirt)
{
    _instantiator->Instantiate(*_trailTemplate, _raycastPoint->GetPosition(), &GetObject());
    _nextSpawnTime = Engine::Clock::GetTime() + _particleSpawnDelay;
    const float progress = _progressVariable->GetValue();
    // The dirt being brushed is still tagged here, as it is removed by the handler of TrailLeft
    // below; so the count is at least 1.
    const float share = (1 - progress) / float(Engine::World::Current().FindTagged(_dirtTag).size());
    // With a step of 0.1, a progress of 0.4 and two pieces left, the share is 0.3 and the progress
    // becomes 0.7. With twenty left the share is 0.03 and the step counts instead. The last piece
    // brings all that is missing.
    _progressVariable->SetValue(std::min(progress + std::max(_step, share), 1.f));
    TrailLeft.Raise(dirt);
}

}
