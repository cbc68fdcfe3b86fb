/*
 * Flies each ray as a spawned object and holds its contact until it arrives. SpawnRay stores
 * movement and hold as a pair, OnArrived finds the pair by its movement and releases the hold, and
 * Clear disposes of all rays, arrived or not.
 */
#include "match3/specials/RainbowRaysPresentation.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/presentation/sound/AudioSystemPlayer.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

void RainbowRaysPresentation::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void RainbowRaysPresentation::SpawnRay(
    Engine::Vector3 start, Engine::Vector3 finish, const Engine::SceneObject& rayTemplate, const Core::Hold& contact)
{
    const auto movement = _instantiator->Instantiate(rayTemplate, start).Get<Core::MovementSequence>();
    // Stored before Move, so that OnArrived finds the hold even if the movement finishes at once.
    _rays.push_back({ movement, ViewHold(*this, contact) });
    movement->Finished.Add(this, &RainbowRaysPresentation::OnArrived);
    movement->Move(finish);
}

void RainbowRaysPresentation::OnArrived(Core::MovementSequence& movement)
{
    if (const auto player = movement.GetObject().Get<Core::AudioSystemPlayer>(); player && _sound == ContactSound::On)
        player->Play();
    const auto ray = std::ranges::find_if(_rays, [&movement](const Ray& each) { return each.Movement == &movement; });
    if (ray != _rays.end())
        ray->Contact.Release();
}

void RainbowRaysPresentation::Clear()
{
    // The member list is emptied first, so a release that leads to a new ray or another Clear does
    // not change the list being walked.
    for (auto& ray : std::exchange(_rays, {})) {
        if (ray.Movement)
            _instantiator->DisposeGameObject(ray.Movement->GetObject());
        ray.Contact.Release();
    }
}

}
