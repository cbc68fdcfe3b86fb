#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/progression/quests/QuestAsset.h"

namespace Morvane::Game {

class HasPossibleQuestsToCompleteDelegate;
class QuestManager;

/// When the episode has no quests left, neither to be done nor to be shown as done. Decided as its scene begins.
class NoActiveQuestsActivityCondition final : public Core::BaseBehaviour,
                                              public Core::IActivityCondition,
                                              public Core::IInjectable {
public:
    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<QuestManager> _questManager;
};

/// Once a certain quest is done and the player has seen that.
class IsQuestFinishedCondition final : public Core::BaseBehaviour,
                                       public Core::IActivityCondition,
                                       public Core::IInjectable,
                                       public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<IsQuestFinishedCondition>& type);

    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::AssetRef<QuestAsset> _questAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _questsLoadedEventAsset;

    Engine::Ref<QuestManager> _questManager;
    Engine::Ref<Core::DataEvent<>> _questsLoaded;
};

/// While the player could start a quest, and pay for it.
class HasPossibleQuestsToCompleteCondition final : public Core::BaseBehaviour,
                                                   public Core::IActivityCondition,
                                                   public Core::IInjectable,
                                                   public Core::IInitable,
                                                   public Core::IObjectLifetimeOrderProvider {
public:
    bool ShouldBeActive() const override;
    Core::LifetimeOrder GetOrder() const override { return Core::LifetimeOrder::AskedInInit; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<HasPossibleQuestsToCompleteDelegate> _possibleQuests;
};

}
