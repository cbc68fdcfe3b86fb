#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/ResourceLoaderHub.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "match3/levels/ILevelBuilder.h"

#include <map>

namespace Morvane::Core {
class State;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;
class Level;
class LevelBuilderOriginsFactory;
enum class LevelBuilderStageOrder;

/// Turns the layout of the current level into a board. Its stages read their sections while the scene is initialised,
/// and link what they have read when the builder is enabled.
class LevelBuilder final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::IObjectLifetimeOrderProvider,
                           public Core::IResourceLoaderHub,
                           public ILevelBuilder {
public:
    void RegisterBuildStage(ILevelBuildStage& stage) override;
    void UnregisterBuildStage(ILevelBuildStage& stage) override;

    bool IsLevelLoaded() const override { return _isLevelLoaded; }

    /// Writes the level as it stands now, in the form of a layout. It only lacks what the objects are made of.
    void OnLevelSaving(Core::State& state) const;

    Engine::Event<> LevelSynchronized;
    Engine::Event<> LevelLoaded;
    /// The level can't be played: its layout could not be read or built. The log says why.
    Engine::Event<> LevelFailed;

    Core::AsyncProcess Preload() override { return Core::ResourceLoaderHub(*this).Preload(); }
    Core::ResourceHandle Load() override { return Core::ResourceLoaderHub(*this).Load(); }

private:
    /// After the stages, which register in their own `Init`.
    Core::LifetimeOrder GetOrder() const override { return Core::LifetimeOrder::AfterRegistration; }
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;

    const Level& GetLevel() const;
    void ReadLayout(const Level& level);

    Engine::Ref<ICurrentLevelInfoProvider> _currentLevelInfoProvider;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;
    std::map<LevelBuilderStageOrder, ILevelBuildStage*> _stages;
    bool _isLayoutRead = false;
    bool _isLevelLoaded = false;
};

}
