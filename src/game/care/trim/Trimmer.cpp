/*
 * Moves the trimmer's head after the hand and cuts tufts near it, one update at a time: test
 * whether the hand is in the fur, glide, cut if due, switch sounds and limiter when the head
 * enters or leaves, then report progress. Cuts are spaced by the way the head has gone, not by
 * time. The tufts belong to the current pet and are asked for anew each time, and the share that
 * has left its list decides when the work is done.
 */
#include "game/care/trim/Trimmer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/MathUtils.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/care/trim/TransformLimiter.h"
#include "game/pet/FluffController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetFluffContainer.h"
#include "game/pet/PetManager.h"
#include "game/services/haptics/HapticComponentActivator.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(Trimmer);

namespace {

    float GetDistance(const Engine::Component& one, const Engine::Component& other)
    {
        return (one.GetTransform().GetPosition() - other.GetTransform().GetPosition()).Flat().Length();
    }

}

void Trimmer::Describe(Engine::TypeBuilder<Trimmer>& type)
{
    type.Field("_hand", &Trimmer::_hand)
        .Field("_transformLimiter", &Trimmer::_transformLimiter)
        .Field("_positioningSpeed", &Trimmer::_positioningSpeed)
        .Field("_fluffSpeedRatio", &Trimmer::_fluffSpeedRatio)
        .Field("_threshold", &Trimmer::_threshold)
        .Field("_fluffDestroyDistance", &Trimmer::_fluffDestroyDistance)
        .Field("_searchDistance", &Trimmer::_searchDistance)
        .Field("_deltaPath", &Trimmer::_deltaPath)
        .Field("_ratioForAutoWin", &Trimmer::_ratioForAutoWin)
        .Field("_successfulTrimmingHaptic", &Trimmer::_successfulTrimmingHaptic)
        .Field("_trimmingSoundsPlayer", &Trimmer::_trimmingSoundsPlayer)
        .Field("_activeSound", &Trimmer::_activeSound)
        .Field("_trimmingSound", &Trimmer::_trimmingSound)
        .Field("_trimmerStateChangingSoundsPlayer", &Trimmer::_trimmerStateChangingSoundsPlayer)
        .Field("_turningOnSound", &Trimmer::_turningOnSound)
        .Field("_turningOffSound", &Trimmer::_turningOffSound);
}

void Trimmer::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void Trimmer::OnUpdate()
{
    // Progress waits for Activate as well, so the trimmer cannot be done before that.
    if (!_isActive)
        return;
    const bool isOnModel = IsOnModel();
    // Fewer seconds mean a shorter way: at a speed of 5 and a frame of 0.02 seconds the head may
    // go 0.1 units outside the fur, and 0.05 inside with a ratio of 2. The ratio must not be 0.
    Glide(Engine::Clock::GetDelta() / (isOnModel ? _fluffSpeedRatio : 1));
    if (isOnModel) {
        CheckFluffy();
        EnterModel();
    } else
        ExitModel();
    UpdateProgress();
}

bool Trimmer::IsOnModel() const
{
    // Asks about the hand, not the head, which may still be on its way. Without tufts the answer
    // is false, so the trimmer leaves the fur after the last one.
    return _petManager->GetCurrentPet()->GetBody().GetSkinnedMeshHelper().Cast(_hand->GetPosition().Flat()) &&
        std::ranges::any_of(
            GetFluffs(), [this](const auto& fluff) { return GetDistance(*fluff, *_hand) < _threshold; });
}

void Trimmer::Glide(float seconds)
{
    const auto before = GetTransform().GetPosition();
    GetTransform().SetPosition(Core::MathUtils::Approach(before, _hand->GetPosition(), _positioningSpeed * seconds));
    // Takes off the way really gone, so a head at rest comes no nearer to its next cut.
    _currentDeltaPath = std::max(_currentDeltaPath - (GetTransform().GetPosition() - before).Length(), 0.f);
}

// Cutting

void Trimmer::CheckFluffy()
{
    // With 0.1 to go after a cut and 0.04 gone in each frame, 0.06 and then 0.02 remain, and the
    // third frame cuts again.
    if (_currentDeltaPath > 0)
        return;
    const auto nearest = FindNearest();
    _trimmingSoundsPlayer->Play(nearest ? _trimmingSound : _activeSound);
    // The way to go stays at 0 here, so the next frame in the fur searches again.
    if (!nearest)
        return;
    // Removed before the loop, which then passes over it: the haptic is for its neighbours.
    nearest->Remove();
    for (const auto& fluff : GetFluffs())
        if (!fluff->IsRemoved() && GetDistance(*fluff, *nearest) < _fluffDestroyDistance) {
            fluff->Remove();
            _successfulTrimmingHaptic->CallHaptic();
        }
    _currentDeltaPath = _deltaPath;
}

Engine::Ref<FluffController> Trimmer::FindNearest() const
{
    // Starting from the reach of the blades, a tuft must be strictly nearer than that to be found
    // at all.
    Engine::Ref<FluffController> nearest;
    float distance = _searchDistance;
    for (const auto& fluff : GetFluffs())
        if (!fluff->IsRemoved() && GetDistance(*fluff, *this) < distance) {
            nearest = fluff;
            distance = GetDistance(*fluff, *this);
        }
    return nearest;
}

/// They may still grow when it comes.
void Trimmer::UpdateProgress()
{
    const auto& fluffs = GetFluffs();
    // Keeps the largest count seen: when 40 tufts grow to 50, the ratio is taken of 50.
    _startFluffCount = std::max(_startFluffCount, fluffs.size());
    // A pet without tufts counts as finished, which also avoids a division by zero. With 4 of 50
    // left the ratio is 0.92.
    _completeRatio = _startFluffCount == 0 ? 1 : 1 - float(fluffs.size()) / float(_startFluffCount);
    Progressed.Raise(_completeRatio);
    // The ratio itself is not raised here: IsDone still waits until the tufts have left the list.
    if (_completeRatio >= _ratioForAutoWin)
        for (const auto& fluff : fluffs)
            fluff->Remove();
}

const std::vector<Engine::Ref<FluffController>>& Trimmer::GetFluffs() const
{
    return _petManager->GetCurrentPet()->GetObject().Get<PetFluffContainer>()->GetFluffs();
}

// In the fur and out of it

void Trimmer::EnterModel()
{
    // The exchange sets the flag and returns the old one, so the sounds and the event come once
    // for each entry, not in each frame.
    if (std::exchange(_isInModel, true))
        return;
    _trimmingSoundsPlayer->Play(_activeSound);
    _trimmerStateChangingSoundsPlayer->Play(_turningOnSound);
    // Otherwise the limiter would go on drawing its object back into the box during the cutting.
    _transformLimiter->SetEnabled(false);
    TrimmingStarted.Raise();
}

void Trimmer::ExitModel()
{
    // OnDisabled comes here too; when the head was not in the fur, nothing happens and no
    // unmatched TrimmingFinished is raised.
    if (!std::exchange(_isInModel, false))
        return;
    _trimmingSoundsPlayer->Stop();
    // When the object itself is being switched off, the turning-off sound is left out, but the
    // limiter and the listeners are still served.
    if (GetObject().IsActive())
        _trimmerStateChangingSoundsPlayer->Play(_turningOffSound);
    _transformLimiter->SetEnabled(true);
    TrimmingFinished.Raise();
}

}
