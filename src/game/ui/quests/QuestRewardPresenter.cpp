/*
 * Moves a reward from where it stands to a target, leaving the motion itself to _motionAnimator.
 * Callers start it, may cut it short, and can poll IsPlaying to learn when it is over.
 */
#include "game/ui/quests/QuestRewardPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/movement/GroupMotionAnimator.h"
#include "core/state/items/CountedItem.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestRewardPresenter);

void QuestRewardPresenter::Describe(Engine::TypeBuilder<QuestRewardPresenter>& type)
{
    type.Field("_motionAnimator", &QuestRewardPresenter::_motionAnimator);
}

void QuestRewardPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem);
}

void QuestRewardPresenter::PlayReceiveReward(Engine::Ref<Engine::Transform> finishPoint)
{
    _motionAnimator->SetStartPoint(GetTransform());
    // A given point wins, and the lookup by the item's transform id runs only without one. Both
    // ends are set again on each call, since either may have changed.
    _motionAnimator->SetFinishPoint(
        finishPoint ? finishPoint : _transformLookupSystem->FindTransform(GetItem()->GetTransformId()));
    _motionAnimator->Play();
}

void QuestRewardPresenter::SkipReceiveReward() { _motionAnimator->Stop(); }

bool QuestRewardPresenter::IsPlaying() const { return _motionAnimator->IsPlaying(); }

}
