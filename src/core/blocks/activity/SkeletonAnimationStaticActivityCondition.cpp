/*
 * Connects the static state notifier to the clip player on the same object when the component
 * starts.
 */
#include "core/blocks/activity/SkeletonAnimationStaticActivityCondition.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SkeletonAnimationStaticActivityCondition);

void SkeletonAnimationStaticActivityCondition::OnStart()
{
    // Subscribed before Initialize, so that a change raised during it is not missed.
    _staticNotifier.IsStaticChanged.Add(this, &SkeletonAnimationStaticActivityCondition::CheckCondition);
    _staticNotifier.Initialize(GetObject().Get<Engine::ClipPlayer>());
}

}
