/*
 * Runs the washing of the pet as one routine: foam, rinse, shake. Sponge movement is cut into
 * points, and a point that meets long fur with no foam close by adds a cluster to _activeBubbles,
 * until the required count is reached. The shower stage sorts that same list from top to bottom
 * and takes out what the water reaches, until it is empty. Spacing, progress, the look of the pet
 * and the place given by FindWork all follow from this list. The sponge must come first, since an
 * empty list ends the shower stage at once.
 */
#include "game/care/wash/ActivityActionPetWashing.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/wash/AttachedBubbles.h"
#include "game/pet/PetController.h"

#include <algorithm>
#include <limits>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPetWashing);

void ActivityActionPetWashing::Describe(Engine::TypeBuilder<ActivityActionPetWashing>& type)
{
    type.Base<CareStep>()
        .Field("spongeTemplate", &ActivityActionPetWashing::_spongeTemplate)
        .Field("bubblesTemplate", &ActivityActionPetWashing::_bubblesTemplate)
        .Field("showerTemplate", &ActivityActionPetWashing::_showerTemplate)
        .Field("sprayTemplate", &ActivityActionPetWashing::_sprayTemplate)
        .Field("soapParamName", &ActivityActionPetWashing::_soapParamName)
        .Field("washingParamName", &ActivityActionPetWashing::_washingParamName)
        .Field("requiredBubblesCount", &ActivityActionPetWashing::_requiredBubblesCount)
        .Field("nextRaycastMinDistance", &ActivityActionPetWashing::_nextRaycastMinDistance)
        .Field("spawnAreaRadius", &ActivityActionPetWashing::_spawnAreaRadius)
        .Field("minFurLength", &ActivityActionPetWashing::_minFurLength)
        .Field("dirt", &ActivityActionPetWashing::_dirt)
        .Field("wetness", &ActivityActionPetWashing::_wetness);
}

Engine::Routine ActivityActionPetWashing::ActionRoutine()
{
    // Held through both stages and released before the pet shakes itself. OnDispose drops it as
    // well, in case the routine never gets that far.
    _precisedCollisions = GetPet().GetBody().EnablePrecisedCollisions();
    co_await Begin();
    co_await SpongeStage();
    co_await ShowerStage();
    _precisedCollisions.Release();
    co_await ShakeOff();
}

// Foam

Engine::Routine ActivityActionPetWashing::SpongeStage()
{
    // Both are reset so that a repeated run neither counts old foam nor measures its spacing from
    // an old spot.
    _activeBubbles.clear();
    _previousSpawnPosition.reset();
    GetPetAnimator().SetBool(_soapParamName, true);
    _sponge = Spawn(*_spongeTemplate).Get<DraggedTool>();
    SpawnBar();
    co_await _sponge->Show();
    SpawnHint(*_sponge);
    OnSpongeTaken(); // it may be in the player's hand already
    _sponge->TransformStarted.Add(this, &ActivityActionPetWashing::OnSpongeTaken);
    _sponge->Transformed.Add(this, &ActivityActionPetWashing::OnSpongeTransform);
    // One move of the sponge can add several clusters before this is checked again, so the count
    // may step past the required number.
    co_await Engine::Until([this] { return int(_activeBubbles.size()) >= _requiredBubblesCount; });
    co_await PutAway(_sponge);
    GetPetAnimator().SetBool(_soapParamName, false);
}

// Starts the way afresh at each grip. Otherwise the first move would soap a line from the place
// where the sponge was last dragged to.
void ActivityActionPetWashing::OnSpongeTaken() { _spongePosition = _sponge->GetTransform().GetPosition(); }

/// A quick hand comes far within a frame, and soaps what lies on its way all the same.
void ActivityActionPetWashing::OnSpongeTransform()
{
    const auto from = _spongePosition;
    _spongePosition = _sponge->GetTransform().GetPosition();
    const auto way = _spongePosition - from;
    // The added 1 gives at least one step and keeps each step shorter than the minimum distance. A
    // way of 1.0 at 0.45 gives 1 + 2 = 3 steps of about 0.33.
    const int steps = 1 + int(way.Length() / _nextRaycastMinDistance);
    for (int i = 1; i <= steps; ++i)
        Soap(from + way * (float(i) / float(steps)));
}

void ActivityActionPetWashing::Soap(Engine::Vector3 position)
{
    // Measured from the last spot that got foam, not the last one tried, so after a miss the next
    // step may cast again. Before the first cluster there is no limit.
    if (_previousSpawnPosition && (position - *_previousSpawnPosition).Length() < _nextRaycastMinDistance)
        return;
    const auto& skin = GetPet().GetBody().GetSkinnedMeshHelper();
    const auto hit = skin.Cast(position.Flat());
    if (!hit || !CanBubbleBeSpawned(skin.GetVertex(*hit)))
        return;
    _previousSpawnPosition = position;
    SpawnBubbles(skin.GetVertex(*hit));
}

// Needs a baked mesh, which FindBareFur checks for before it gets here. Both positions come from
// that mesh, so the radius is on its scale, unlike the sponge's distance in the world. With no
// foam yet, only the length of the fur decides.
bool ActivityActionPetWashing::CanBubbleBeSpawned(size_t vertex) const
{
    const auto& skin = *GetPet().GetBody().GetSkinnedMeshHelper().GetBakedMesh();
    const auto isNear = [&](const auto& bubbles) {
        return (skin[bubbles->GetVertexIndex()].Position - skin[vertex].Position).Length() < _spawnAreaRadius;
    };
    return skin[vertex].Coat.W >= _minFurLength && std::ranges::none_of(_activeBubbles, isNear);
}

void ActivityActionPetWashing::SpawnBubbles(size_t vertex)
{
    const auto bubbles = Spawn(*_bubblesTemplate).Get<AttachedBubbles>();
    // Must precede the push: CanBubbleBeSpawned asks each listed cluster for its vertex, which is
    // 0 until it is initialized.
    bubbles->Initialize(GetPet().GetBody().GetSkinnedMeshHelper(), vertex);
    _activeBubbles.push_back(bubbles);
    ShowProgress(float(_activeBubbles.size()) / float(_requiredBubblesCount));
}

std::optional<Engine::Vector2> ActivityActionPetWashing::FindWork() const
{
    // The shower is spawned only after the foam stage, so as long as it is missing the player
    // still needs bare fur. Later the front of the sorted list is the cluster that stood highest.
    if (!_shower)
        return FindBareFur();
    return _activeBubbles.empty() ? std::nullopt
                                  : std::optional(_activeBubbles.front()->GetTransform().GetPosition().Flat());
}

/// The place that is furthest from all foam.
std::optional<Engine::Vector2> ActivityActionPetWashing::FindBareFur() const
{
    const auto& skin = GetPet().GetBody().GetSkinnedMeshHelper();
    // Without foam each vertex would be equally far from it, and no place could be called the
    // barest.
    if (_activeBubbles.empty() || !skin.GetBakedMesh())
        return std::nullopt;
    std::optional<Engine::Vector2> barest;
    float room = 0;
    for (size_t vertex = 0; vertex < skin.GetBakedMesh()->size(); ++vertex) {
        const auto place = skin.GetPlace(vertex).Position.Flat();
        float distance = std::numeric_limits<float>::max();
        for (const auto& bubbles : _activeBubbles)
            distance = std::min(distance, (bubbles->GetTransform().GetPosition().Flat() - place).Length());
        // This comparison spares a cast for each vertex that cannot win. With room at 1.5, a
        // vertex whose nearest cluster is 1.2 away is passed over.
        if (distance <= room)
            continue;
        // The cast need not return the vertex it was aimed at, so the rule is checked for the one
        // that would really get the foam.
        if (const auto hit = skin.Cast(place); hit && CanBubbleBeSpawned(skin.GetVertex(*hit))) {
            barest = place;
            room = distance;
        }
    }
    return barest;
}

// Water

Engine::Routine ActivityActionPetWashing::ShowerStage()
{
    GetPetAnimator().SetBool(_washingParamName, true);
    // DetectBubbles takes the first match and erasing keeps the order, so of two clusters in the
    // water the higher goes first. Heights of 2.0, 1.2 and 1.6 become 2.0, 1.6 and 1.2.
    std::ranges::stable_sort(
        _activeBubbles, std::greater(), [](const auto& bubbles) { return bubbles->GetTransform().GetPosition().Y; });
    _shower = Spawn(*_showerTemplate).Get<ShowerController>();
    co_await _shower->Show();
    SpawnBar();
    SpawnHint(*_shower);
    _shower->BubblesDetecting.Add(this, &ActivityActionPetWashing::DetectBubbles);
    co_await Engine::Until([this] { return _activeBubbles.empty(); });
    co_await PutAway(_shower);
    GetPetAnimator().SetBool(_washingParamName, false);
}

/// A few at a time, so that the foam runs off from top to bottom.
void ActivityActionPetWashing::DetectBubbles()
{
    for (int i = 0; i < _shower->GetBubbleDetectionCountPerFrame(); ++i) {
        const auto found = std::ranges::find_if(_activeBubbles,
            [this](const auto& bubbles) { return _shower->Reaches(bubbles->GetTransform().GetPosition().Flat()); });
        // Nothing more is in reach, so the rest of this frame's allowance is dropped.
        if (found == _activeBubbles.end())
            break;
        (*found)->HideBubbles();
        // The cluster leaves the list at once, while it still plays its end and then disposes of
        // itself. The stage therefore does not wait for the last animation.
        _activeBubbles.erase(found);
    }
    UpdateShowerStageProgress();
}

void ActivityActionPetWashing::UpdateShowerStageProgress()
{
    // With 10 required and 3 left this is 1 - 0.3 = 0.7, and dirt, wetness and progress all get
    // the same value.
    const float washed = 1 - float(_activeBubbles.size()) / float(_requiredBubblesCount);
    _dirt.Show(GetPet(), washed);
    _wetness.Show(GetPet(), washed);
    ShowProgress(washed);
}

/// The pet shakes itself, and the water flies.
Engine::Routine ActivityActionPetWashing::ShakeOff()
{
    auto& spray = Spawn(*_sprayTemplate);
    const auto life = Engine::Ref(spray);
    // The spray stays for as long as the completion takes, and is removed right after it.
    co_await Complete();
    Remove(life);
}

}
