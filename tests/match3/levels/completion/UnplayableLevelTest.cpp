/*
 * Starts the game from its entry scene, spoils the current level in two ways, one after the other,
 * and expects each attempt to play it to end in the Location state with something in the log.
 */
#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/start/GameStatesSystem.h"
#include "engine/platform/DataFolder.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelSystem.h"
#include "support/Board.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

namespace Morvane::Match3 {

using UnplayableLevelTest = SceneTest;

TEST_F(UnplayableLevelTest, TheGameGoesBackHome)
{
    const TemporaryFolder saves;
    // Set before the scene is opened, so that the game works in the temporary folder from its
    // first access.
    Engine::DataFolder::Set(saves.Path);
    Engine::AssetStore::Current().OpenScene("scenes/entry");
    Run(Seconds(5));
    auto& services = Core::ProjectContext::GetInstance().GetSceneContext("scenes/global").GetContainer();
    const auto states = services.Resolve<Core::GameStatesSystem>();
    // Drops the messages of the start, which would otherwise satisfy the check in play; the Take
    // in there does the same for the next attempt.
    Log.Take();

    const auto play = [&] {
        services.Resolve<BaseLoadingSequenceM3>()->LoadCurrentMatch3Level();
        Run(Seconds(10));
        EXPECT_EQ(states->GetCurrentState(), Core::GameStatesSystem::States::Location);
        EXPECT_FALSE(Log.Take().empty());
    };
    auto& level = *services.Resolve<LevelSystem>()->GetCurrentLevelInfo()->Level;
    BoardSketch board { { "...", "##." } };
    board.Ways.Walls = { "...", "|.." }; // beside no cell
    SetField(level, "_board", board);
    play();
    SetField(level, "_levelLayout", std::string(R"({ "GridSystem": { "width": 3, "height": 3000 } })"));
    play();
    // The world belongs to the fixture and would outlive the local folder, so it is closed here
    // while its saves still have a place.
    World->QuitApplication();
    World.reset();
}

}
