#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/state/items/CountedItemRewardInstances.h"
#include "engine/Routine.h"

namespace Morvane::Core {
class TransformLookupSystem;
}

namespace Morvane::Game {

/// One reward on a video button. It flies to the counter of its item.
class VideoRewardAdPresenter final : public Core::BaseViewPresenter<Core::CountedItemRewardInstance>,
                                     public Core::IInjectable {
public:
    /// Nothing flies when the screen has no counter of the item.
    void PlayReceiveReward();
    bool IsPlaying() const { return _flight.IsRunning(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateModel() override { }

    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::RoutineHandle _flight;
};

}
