#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/ICountedItemUI.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class TransformLookupContextRegistrator;
}

namespace Morvane::Game {

/// The place on the screen that shows how many of some items the player has. It can be called onto the screen while
/// rewards fly to it: then its controls mode is on, and whoever watches those controls plays the animation.
class CountedItemUI final : public Core::BaseBehaviour,
                            public Core::ICountedItemUI,
                            public Core::IActivityCondition,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<CountedItemUI>& type);

    void Show(Engine::Handler<> shownCallback) override;
    void Hide(Engine::Handler<> hiddenCallback) override;
    bool ShouldBeActive() const override { return bool(_hideRequiredHandler); }

private:
    using Callbacks = std::vector<Engine::Handler<>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    /// Whether each control of the mode is in that state now.
    bool AreControlsInState(Core::GameControl::State state) const;
    void WaitForAnimation(bool& isInProgress);
    void StopWaiting();
    void OnAnimationFinished(Core::ISimpleAnimationPlayer& player, Core::SimpleAnimationType type);
    static void Finish(bool& isInProgress, Callbacks& callbacks);

    std::vector<Engine::AssetRef<Core::CountedItem>> _countedItems;
    std::vector<Engine::AssetRef<Core::TransformLookupId>> _transformLookupIds;
    Core::GameControlsModeRef _gameMode;
    Engine::Ref<Core::ISimpleAnimationPlayer> _simpleAnimationComponent;
    bool _isStaticUi = false; ///< always there

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::ICountedItemUIContainer> _container;
    Engine::Ref<Core::TransformLookupContextRegistrator> _transformLookup;

    Core::Token _hideRequiredHandler;
    bool _isShowInProgress = false;
    bool _isHideInProgress = false;
    Callbacks _shownCallbacks;
    Callbacks _hiddenCallbacks;
};

}
