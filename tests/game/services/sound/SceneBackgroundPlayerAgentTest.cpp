/*
 * Opens scenes and compares the name of the clip that the background player holds at that moment.
 * The player is looked up in the global scene context, and its audio source changes as the game
 * goes from home to a level and back.
 */
#include "core/presentation/sound/AudioSourceProviderController.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelDifficulty.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "support/Fields.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class SceneMusicTest : public GameTest {
protected:
    /// By the name of its sound.
    static std::string GetMusic()
    {
        const auto music = Core::ProjectContext::GetInstance()
                               .GetSceneContext("scenes/global")
                               .GetContainer()
                               .Resolve<Core::AudioSourceProviderController>("BackgroundMusicPlayer");
        const auto source = music->GetObject().Get<Core::AudioSystemPlayer>()->GetAudioSource();
        // Without a source the name is empty, which differs from each expected piece.
        return source ? source->GetClip()->GetName() : "";
    }
};

TEST_F(SceneMusicTest, EachSceneHasItsOwnAndAWonLevelAnother)
{
    EXPECT_EQ(GetMusic(), "home");
    OpenLevel();
    EXPECT_EQ(GetMusic(), "level");
    // Reaching the goals directly wins the level without a move, and the run gives the end of the
    // level time to come.
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        goal->SetReached();
    Run(Seconds(5));
    EXPECT_EQ(GetMusic(), "epilogue");
    GoHome();
    EXPECT_EQ(GetMusic(), "sunday") << "at home two pieces take turns";
}

TEST_F(SceneMusicTest, LevelsOfEveryDifficultyHaveMusic)
{
    // The level is looked up once and stays the current one in each round, as it is left without
    // being won. Its difficulty has to be changed before it opens.
    const auto level = Find<Match3::LevelSystem>("scenes/home")->GetCurrentLevelInfo()->Level;
    const std::pair<std::string, std::string> cases[] = { { "easy", "level" }, { "normal", "fence" },
        { "hard", "prowl" } };
    for (const auto& [difficulty, music] : cases) {
        SetField(*level, "_difficulty",
            Engine::AssetStore::Current().Load<Match3::LevelDifficulty>("match3/levels/difficulties/" + difficulty));
        OpenLevel();
        EXPECT_EQ(GetMusic(), music) << difficulty;
        GoHome();
    }
}

}
