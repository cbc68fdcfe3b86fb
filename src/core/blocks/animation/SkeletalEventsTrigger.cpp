/*
 * Matches names from the clip player and from clip events against lists filled by content, and
 * raises the callbacks wired to them. Starts and ends arrive by subscription, events within a clip
 * through the described operation.
 */
#include "core/blocks/animation/SkeletalEventsTrigger.h"

#include "engine/SceneObject.h"
#include "engine/animation/ClipPlayer.h"

namespace Morvane::Core {

REGISTER_TYPE(SkeletalEventsTrigger);

void SkeletalEventsTrigger::EventEntry::Describe(Engine::TypeBuilder<EventEntry>& type)
{
    // The described names differ from those of the members, so a member can be renamed without
    // touching them.
    type.Field("_skeletalEventName", &EventEntry::Name).Field("_occuredCallback", &EventEntry::Occured);
}

void SkeletalEventsTrigger::AnimationEntry::Describe(Engine::TypeBuilder<AnimationEntry>& type)
{
    type.Field("_skeletalAnimationName", &AnimationEntry::Name)
        .Field("_startedCallback", &AnimationEntry::Started)
        .Field("_endedCallback", &AnimationEntry::Ended);
}

void SkeletalEventsTrigger::Describe(Engine::TypeBuilder<SkeletalEventsTrigger>& type)
{
    type.Field("_events", &SkeletalEventsTrigger::_events)
        .Field("_animations", &SkeletalEventsTrigger::_animations)
        .Operation("OnEventOccured", &SkeletalEventsTrigger::OnEventOccured);
}

void SkeletalEventsTrigger::OnEnabled()
{
    // The object must have a clip player, as it is used unchecked.
    const auto player = GetObject().Get<Engine::ClipPlayer>();
    player->Started.Add(WhileEnabled(this), &SkeletalEventsTrigger::OnAnimationStarted);
    player->Ended.Add(WhileEnabled(this), &SkeletalEventsTrigger::OnAnimationEnded);
}

void SkeletalEventsTrigger::OnEventOccured(const std::string& name)
{
    // This call doesn't come through a subscription that ends with disabling, so it has to check
    // for itself.
    if (!IsActiveAndEnabled())
        return;
    // Doesn't stop at the first match: two entries with the same name are both raised.
    for (const auto& entry : _events)
        if (entry.Name == name)
            entry.Occured.Raise();
}

// The member pointer picks `Started` or `Ended`, so both share one search.
void SkeletalEventsTrigger::Raise(const Engine::Clip& clip, Engine::WiredEvent<> AnimationEntry::* event) const
{
    for (const auto& entry : _animations)
        if (entry.Name == clip.GetName())
            (entry.*event).Raise();
}

}
