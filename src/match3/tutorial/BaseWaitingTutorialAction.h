#pragma once

#include "core/app/di/Instantiator.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/TypeBuilder.h"
#include "match3/tutorial/BaseTutorialAction.h"
#include "match3/tutorial/ITutorialPresenter.h"
#include "match3/tutorial/TutorialAssets.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

/// A step that waits for something that the player does, and shows it. It has finished when everything that it shows
/// has gone again. Until all that has come, nothing can be touched.
class BaseWaitingTutorialAction : public BaseTutorialAction {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnterInternal() override;
    void OnExitInternal() override;

    virtual const BaseWaitingTutorialAsset& GetWaitingAsset() const = 0;
    /// Adds what this run shows; the hint first.
    virtual void InitializePresenters();
    template <class T, class... Args>
    void AddPresenter(Args&&... args)
    {
        const auto presenter = _instantiator->InstantiateObject<T>(std::forward<Args>(args)...);
        _presenters.emplace_back(*presenter);
        _ownPresenters.push_back(presenter);
    }

    /// To be called when the player has done it. Counts once.
    void OnActionCompleted();

private:
    void OnPresentersStarted() { _startingLock.Release(); }

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Engine::Ref<Engine::Transform> _spawnLocation;

    Core::Token _startingLock;
    Core::Token _mode;
    std::vector<Engine::Ref<ITutorialPresenter>> _presenters;
    std::vector<std::shared_ptr<Engine::Object>> _ownPresenters; ///< alive until the step is left
    Engine::Ref<Engine::SceneObject> _hint;
    bool _isWaiting = false;
};

/// The same with its settings.
template <class TAsset>
class WaitingTutorialAction : public BaseWaitingTutorialAction {
public:
    static void Describe(Engine::TypeBuilder<WaitingTutorialAction>& type)
    {
        type.Field("Asset", &WaitingTutorialAction::_asset);
    }

protected:
    const TAsset& GetAsset() const { return *_asset; }

private:
    const BaseWaitingTutorialAsset& GetWaitingAsset() const final { return *_asset; }

    Engine::AssetRef<TAsset> _asset;
};

}
