#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/state/items/CountedItemRewardInstances.h"

namespace Morvane::Core {
class GroupMotionAnimator;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// One reward of a quest gift. When the player takes it, it flies to where its item is counted.
class QuestRewardPresenter final : public Core::BaseViewPresenter<Core::CountedItemRewardInstance>,
                                   public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<QuestRewardPresenter>& type);

    const Engine::AssetRef<Core::CountedItem>& GetItem() const { return GetSourceModel()->GetItem(); }

    /// To the counter of its item when no other place is given.
    void PlayReceiveReward(Engine::Ref<Engine::Transform> finishPoint = {});
    void SkipReceiveReward();
    bool IsPlaying() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateModel() override { }

    Engine::Ref<Core::GroupMotionAnimator> _motionAnimator;

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
};

}
