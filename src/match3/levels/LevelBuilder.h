#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "engine/Event.h"
#include "match3/levels/ILevelBuilder.h"

#include <map>

namespace Morvane::Match3 {

class LevelSystem;
enum class LevelBuilderStageOrder;

/// Turns the layout of the current level into a board. Its stages read their sections while the scene is initialised,
/// and link what they have read when the builder is enabled.
class LevelBuilder final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::IObjectLifetimeOrderProvider,
                           public ILevelBuilder {
public:
    static void Describe(Engine::TypeBuilder<LevelBuilder>&) { }

    void RegisterBuildStage(ILevelBuildStage& stage) override;
    void UnregisterBuildStage(ILevelBuildStage& stage) override;

    bool IsLevelLoaded() const { return _isLevelLoaded; }

    Engine::Event<> LevelSynchronized;
    Engine::Event<> LevelLoaded;

private:
    /// After the stages, which register in their own `Init`.
    int GetOrder() const override { return 10; }
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;

    void ReadLayout(const std::string& layout);

    Engine::Ref<LevelSystem> _levelSystem;
    std::map<LevelBuilderStageOrder, ILevelBuildStage*> _stages;
    /// A half-read level is never built.
    bool _isLayoutRead = false;
    bool _isLevelLoaded = false;
};

}
