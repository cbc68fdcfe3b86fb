#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/CountedItem.h"
#include "core/util/KeyValueList.h"
#include "engine/graphics/Picture.h"
#include "match3/levels/LevelDifficulty.h"
#include "match3/levels/requirements/CountedRequirement.h"
#include "match3/levels/sketch/BoardSketch.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Match3 {

/// Everything that designers set for one level. The board stands either as a sketch or as a whole layout.
class Level final : public Core::BaseScriptableObject {
public:
    using Requirements = std::vector<Engine::AssetRef<Requirement>>;

    static void Describe(Engine::TypeBuilder<Level>& type);

    const Engine::AssetRef<LevelDifficulty>& GetDifficulty() const { return _difficulty; }
    /// What is seen behind the board; none for the living room.
    const Engine::AssetRef<Engine::Picture>& GetBackground() const { return _background; }
    /// The booster that helps with this level; none for most.
    const Engine::AssetRef<Core::CountedItem>& GetTipBooster() const { return _tipBooster; }
    /// One of them begins the level's random numbers; without any, each play differs.
    const std::vector<int>& GetRandomSeeds() const { return _randomSeeds; }
    /// What the player has to reach, in the order in which it is shown.
    const Requirements& GetGoals() const { return _goals; }
    /// What ends the level: so many moves, mostly.
    const Requirements& GetLimitations() const { return _limitations; }
    /// What the level builder reads; none when the board is to stay as its scene has it. Throws for a board that can't
    /// be read.
    std::unique_ptr<Core::Node> MakeLayout(LevelBuilderOriginsFactory& origins) const;

private:
    /// One of the game's goals or limitations, and how much of it the level asks for.
    using RequiredCounts = Core::KeyValueList<Engine::AssetRef<CountedRequirement>, int>;

    void OnLoaded() override;

    Engine::AssetRef<LevelDifficulty> _difficulty;
    Engine::AssetRef<Engine::Picture> _background;
    Engine::AssetRef<Core::CountedItem> _tipBooster;
    std::vector<int> _randomSeeds;
    RequiredCounts _goalCounts;
    RequiredCounts _limitationCounts;
    Requirements _goals;
    Requirements _limitations;
    BoardSketch _board;
    std::string _levelLayout;
};

}
