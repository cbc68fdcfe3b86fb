#pragma once

#include "core/app/di/DependencyContainer.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"
#include "match3/tutorial/BaseWaitingTutorialAction.h"
#include "match3/tutorial/TutorialAssets.h"

namespace Morvane::Core {
class ProductPackInstanceContainer;
class TransformLookupSystem;
}

namespace Morvane::Match3 {

class GridSystem;

/// A step about a booster. Which one, says the derived class.
template <class TAsset>
class BoosterLesson : public WaitingTutorialAction<TAsset> {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override
    {
        WaitingTutorialAction<TAsset>::InjectDependencies(container);
        _booster = FindBooster(container);
    }
    const Engine::Ref<BaseBoosterSystem>& GetBooster() const { return _booster; }

private:
    virtual BaseBoosterSystem& FindBooster(Core::DependencyContainer& container) const = 0;

    Engine::Ref<BaseBoosterSystem> _booster;
};

/// Waits until the player takes the booster by its button. Who has none gets one.
class WaitForBoosterActivateAction : public BoosterLesson<WaitForBoosterActivateAsset> {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    Targets GetInputTargets() const override;
    void OnEnterInternal() override;

    Engine::Ref<Core::TransformLookupSystem> _places;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
};

/// Lets the player use the booster that is in his hand, and makes it good. When a popup takes it out of his hand, the
/// machine hears `PutAway`.
class GiveProductPackOnBoosterUseAction : public BoosterLesson<GiveProductPackOnBoosterUseAsset> {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    Targets GetInputTargets() const override;
    void OnEnterInternal() override;

    void OnPutAway();
    void OnUsed();

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<Core::ProductPackInstanceContainer> _packs;
};

template <class TStep, class TBooster>
class StepFor : public TStep {
    BaseBoosterSystem& FindBooster(Core::DependencyContainer& container) const final
    {
        return *container.Resolve<TBooster>();
    }
};

class WaitForHammerActivateAction final : public StepFor<WaitForBoosterActivateAction, HammerSystem> { };
class WaitForGloveActivateAction final : public StepFor<WaitForBoosterActivateAction, GloveSystem> { };
class WaitForBoxGlovesActivateAction final : public StepFor<WaitForBoosterActivateAction, BoxGlovesSystem> { };

class GiveProductPackOnHammerStrikeAction final : public StepFor<GiveProductPackOnBoosterUseAction, HammerSystem> { };
class GiveProductPackOnGloveSwapAction final : public StepFor<GiveProductPackOnBoosterUseAction, GloveSystem> { };
class GiveProductPackOnBoxGlovesStrikeAction final
    : public StepFor<GiveProductPackOnBoosterUseAction, BoxGlovesSystem> { };

}
