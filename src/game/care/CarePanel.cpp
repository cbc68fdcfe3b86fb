/*
 * Brings a panel in and takes it out with its own animations. Spawn puts a copy of the template
 * into its place and plays Show; PutAway plays Hide to its end before it removes the copy, and
 * Remove does so at once.
 */
#include "game/care/CarePanel.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/care/CarePlace.h"

namespace Morvane::Game {

void CarePanel::Describe(Engine::TypeBuilder<CarePanel>& type)
{
    type.Field("template", &CarePanel::_template).Field("progressBarParentId", &CarePanel::_progressBarParentId);
}

void CarePanel::Spawn(Core::Instantiator& instantiator, const Core::TransformLookupSystem& places)
{
    // Spawning twice leaves one panel, as the first is disposed of by its own instantiator.
    Remove();
    _instantiator = instantiator;
    auto& parent = FindCarePlace(places, _progressBarParentId, "care/places/bar");
    _panel = instantiator.Instantiate(*_template, &parent, Engine::Placement::KeepLocal);
    _panel->SetActive(true);
    _panel->Get<Core::ISimpleAnimationPlayer>()->Play(Core::SimpleAnimationType::Show);
}

Engine::Routine CarePanel::PutAway()
{
    const auto animation = _panel ? _panel->Get<Core::ISimpleAnimationPlayer>() : nullptr;
    // When Play returns false there is nothing to wait for. The wait also ends if the animation
    // player is gone.
    if (animation && animation->Play(Core::SimpleAnimationType::Hide))
        co_await Engine::Until([animation] { return !animation || !animation->IsPlaying(); });
    Remove();
}

void CarePanel::Remove()
{
    if (const auto panel = std::exchange(_panel, nullptr))
        _instantiator->DisposeGameObject(panel);
}

}
