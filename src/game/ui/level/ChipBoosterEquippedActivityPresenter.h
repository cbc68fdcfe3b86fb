#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/presentation/presenters/PresenterInitializer.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

namespace Morvane::Game {

/// Names the booster whose presenters stand on the object and below.
class ChipBoosterPresenterInitializer final : public Core::PresenterInitializer<Match3::ChipBooster> { };

/// Its object is there while the booster is equipped, or while it is not.
class ChipBoosterEquippedActivityPresenter final : public Core::BaseBehaviour,
                                                   public Core::IPresenter<Match3::ChipBooster>,
                                                   public Core::IInjectable,
                                                   public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChipBoosterEquippedActivityPresenter>& type);

    void Initialize(Match3::ChipBooster& booster) override;

private:
    using BoosterRef = Match3::EquippedChipBoosters::BoosterRef;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void UpdateView(const BoosterRef& booster);

    bool _activeIfUnequipped = false;

    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedBoosters;
    BoosterRef _booster;
};

}
