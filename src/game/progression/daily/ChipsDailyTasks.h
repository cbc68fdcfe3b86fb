#pragma once

#include "game/progression/daily/LevelDailyTask.h"
#include "game/services/levels/ChipMatchAgent.h"

namespace Morvane::Game {

/// Asks for chips of any of some kinds.
class CollectingChipsDailyTaskData : public BaseDailyTaskData {
public:
    static void Describe(Engine::TypeBuilder<CollectingChipsDailyTaskData>& type);

    bool Asks(const Engine::AssetRef<Match3::ChipTag>& tag) const;
    const Match3::ChipGenerationHandlerOrder& GetChipGenerationHandlerOrder() const
    {
        return _chipGenerationHandlerOrder;
    }

    std::shared_ptr<BaseDailyTask> CreateTask(Core::Instantiator& instantiator) const override;

private:
    std::vector<Engine::AssetRef<Match3::ChipTag>> _chipTag;
    Match3::ChipGenerationHandlerOrder _chipGenerationHandlerOrder;
};

/// Asks for special chips of some kinds, to be made by the player.
class BonusCreationDailyTaskData final : public CollectingChipsDailyTaskData {
public:
    static void Describe(Engine::TypeBuilder<BonusCreationDailyTaskData>& type);

    const Engine::AssetRef<Match3::ChipTag>& GetBonusChipTag() const { return _bonusChipTag; }

    std::shared_ptr<BaseDailyTask> CreateTask(Core::Instantiator& instantiator) const override;

private:
    Engine::AssetRef<Match3::ChipTag> _bonusChipTag; ///< which special chips have in common
};

/// Counts the chips that are collected.
class CollectingChipsDailyTask : public LevelDailyTask {
protected:
    void CountChips(const ChipMatchAgent::Counts& counts);
    const CollectingChipsDailyTaskData& GetChipsData() const;

private:
    std::shared_ptr<Engine::Object> CreateAgent(Core::Instantiator& level) override;
};

/// Counts the special chips that are made.
class BonusCreationDailyTask final : public CollectingChipsDailyTask {
private:
    std::shared_ptr<Engine::Object> CreateAgent(Core::Instantiator& level) override;
};

}
