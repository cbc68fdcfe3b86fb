#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Asset.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class CountedItem;
class CountedItemInstance;
class CountedItemInstanceContainer;
class ICustomRandom;
class Lives;
class SaveGroup;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
class IEquippedBoosters;
class ILevelEnd;

/// Proposes a booster to a player who keeps failing a level and is down to the last life.
class BoosterTipSystem final : public Core::BaseBehaviour,
                               public Core::ISynchronizable,
                               public Core::IInjectable,
                               public Core::IInitable {
public:
    using BoosterRef = Engine::AssetRef<Core::CountedItem>;

    static void Describe(Engine::TypeBuilder<BoosterTipSystem>& type);

    /// None when no tip is due. Each question that is due advances the level's random source.
    BoosterRef GetBooster();
    /// To be set by whoever shows the tip; the next failure then ends the tips for this level.
    void SetPopupWasShown() { _popupWasShown = true; }

    void Sync(Core::State& state) override;

private:
    static constexpr int FailsAmountToShow = 3;
    static constexpr int LivesAmountToShow = 1;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;

    void OnLevelEnded(bool isSuccessful);
    bool IsTipNeeded() const;

    std::vector<BoosterRef> _boosters;

    Engine::Ref<IEquippedBoosters> _equippedBoosters;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    Engine::AssetRef<Core::Lives> _livesItem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<ILevelEnd> _levelEnd;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;

    Engine::Ref<Core::CountedItemInstance> _lives;
    std::string _lastLevelId;
    int _failsCount = 0;
    bool _isTipEnabled = true;
    bool _popupWasShown = false;
};

}
