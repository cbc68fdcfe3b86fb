/*
 * Follows a player's start and rest events and raises its own event only when the still state
 * changes.
 */
#include "core/app/notifiers/StaticAnimationStateNotifier.h"

namespace Morvane::Core {

void StaticAnimationStateNotifier::Initialize(const Engine::Ref<Engine::ClipPlayer>& player)
{
    if (!player)
        return;
    player->Started.Add(this, &StaticAnimationStateNotifier::OnStarted);
    player->Rested.Add(this, &StaticAnimationStateNotifier::OnRested);
    // The player may be playing already, so the first state is read from it.
    SetStatic(!player->IsPlaying());
}

void StaticAnimationStateNotifier::SetStatic(bool isStatic)
{
    if (std::exchange(_isStatic, isStatic) != isStatic)
        IsStaticChanged.Raise();
}

}
