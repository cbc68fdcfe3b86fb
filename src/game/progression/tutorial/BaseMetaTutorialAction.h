/*
 * Gives the steps of a tutorial one fixed course for entering and leaving, with hooks for what
 * differs between them. OnEnter, OnExit and Dispose are final, so a derived step can't leave out
 * the lock or the cleaning up. On entering, OnPreEnterInternal runs before the input targets are
 * asked for, and OnEnterInternal runs last. On leaving, OnExitInternal runs when the lock and the
 * template are already gone. MetaTutorialAction adds the asset that holds the settings.
 */
#pragma once

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/tutorial/MetaTutorialAssets.h"

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Game {

/// A step of a tutorial at home. What it shows and locks goes when the step is left, or with the scene.
class BaseMetaTutorialAction : public Engine::FsmStep,
                               public Core::IInjectable,
                               public Core::IInitable,
                               public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<BaseMetaTutorialAction>& type);

protected:
    using Targets = Core::InputLockSystem::Targets;

    // A step that overrides this must call it as well, or the systems used for entering and
    // leaving stay unset.
    void InjectDependencies(Core::DependencyContainer& container) override;
    Core::DataVariablesManager& GetDataVariables() const { return *_dataVariablesManager; }

    virtual const BaseMetaTutorialAsset& GetTutorialAsset() const = 0;
    /// What can be touched while the input is locked.
    virtual Targets GetInputTargets() const { return {}; }
    /// Finds what the step is about.
    virtual void OnPreEnterInternal() { }
    // Has to see to it that the step finishes, since the base never calls Finish itself.
    virtual void OnEnterInternal() = 0;
    virtual void OnExitInternal() { }

    /// Throws without such a place.
    Engine::SceneObject& FindObject(const Engine::AssetRef<Core::TransformLookupId>& id) const;

private:
    void Init() override;
    void OnEnter() final;
    void OnExit() final;
    void Dispose() final;

    Engine::Routine ShowTemplate();

    Engine::AssetRef<Core::DataVariableAssetEvent> _enterEventAsset;
    // Raised first on leaving, while the lock and the template are still there.
    Engine::AssetRef<Core::DataVariableAssetEvent> _exitEventAsset;

    Engine::Ref<Core::InputLockSystem> _inputLockSystem;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;

    Engine::Ref<Core::DataEvent<>> _entered;
    Engine::Ref<Core::DataEvent<>> _left;
    Core::Token _inputLock;
    Engine::RoutineHandle _showing;
    // Null until the template has loaded, and again once the step has been left.
    Engine::Ref<Engine::SceneObject> _shown;
};

/// The same with its settings.
template <class TAsset>
class MetaTutorialAction : public BaseMetaTutorialAction {
public:
    static void Describe(Engine::TypeBuilder<MetaTutorialAction>& type)
    {
        // The word template is needed because the type of the builder depends on TAsset.
        type.template Base<BaseMetaTutorialAction>().Field("Asset", &MetaTutorialAction::_asset);
    }

protected:
    const TAsset& GetAsset() const { return *_asset; }

private:
    // The base sees only the common settings; derived steps get the full type from GetAsset.
    const BaseMetaTutorialAsset& GetTutorialAsset() const final { return *_asset; }

    Engine::AssetRef<TAsset> _asset;
};

}
