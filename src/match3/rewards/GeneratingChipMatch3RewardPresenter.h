#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/graphics/Picture.h"
#include "match3/board/views/ViewHold.h"
#include "match3/rewards/BaseMatch3RewardPresenter.h"
#include "match3/rewards/Match3Reward.h"
#include "match3/rewards/Match3RewardsProducingSequence.h"

namespace Morvane::Core {
class Instantiator;
class MovementSequence;
}

namespace Morvane::Match3 {

/// Sends the icon of a chip booster to each cell that gets one of its chips, out of a parcel if there is one. The chips
/// come when all have landed.
class GeneratingChipMatch3RewardPresenter final : public BaseMatch3RewardPresenter,
                                                  public Core::IInjectable,
                                                  public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GeneratingChipMatch3RewardPresenter>& type);

    void PresentGiveaway(Match3Reward& reward, const Core::Hold& giving) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _giving = {}; }

    void SendChips(Engine::Vector3 start);
    void OnLanded();

    Engine::Ref<Core::MovementSequence> _movementSequencePrefab;
    Engine::Ref<Match3RewardsProducingSequence> _parcel;

    Engine::Ref<Core::Instantiator> _instantiator;
    ViewHold _giving;
    Match3Reward::Cells _cells;
    Engine::AssetRef<Engine::Picture> _icon;
    size_t _flights = 0; ///< under way
};

}
