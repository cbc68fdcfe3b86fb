/*
 * Checks the bonus beside the reward and the dots for the boards of a level, both read from the
 * scene's strap. Find looks up an object by its path under the last root of the scene, and GetText
 * and GetDots turn it into text to compare.
 */
#include "engine/World.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Image.h"
#include "support/MechanicsLevel.h"

namespace Morvane::Match3 {

/// What stands on the strap above the board.
class LevelStrapTest : public MechanicsLevel {
protected:
    const Engine::SceneObject& Find(const std::string& name)
    {
        return *Engine::World::Current()
                    .FindSceneByPath("scenes/match3")
                    ->GetRoots()
                    .back()
                    ->FindChild("Screen/" + name);
    }
    std::string GetText(const std::string& name) { return Find(name).Get<Engine::TextLabel>()->GetText(); }
    /// `o` for a board that the player has reached.
    std::string GetDots()
    {
        std::string dots;
        // The picture's name tells the state: two boards with only the first reached give "o.".
        for (const auto& dot : Find("Boards").GetAllInChildren<Engine::Image>())
            dots += dot->GetPicture()->GetName().ends_with("stud") ? 'o' : '.';
        return dots;
    }
};

TEST_F(LevelStrapTest, TheBonusCountsUpBesideTheReward)
{
    Open("Coins", 0, R"("rows": [ "YGBG", "GBGB", "BGYG" ])");
    EXPECT_EQ(GetText("Reward/Bonus"), "");
    Hit(0, 2, "Match");
    Wait(2);
    EXPECT_EQ(GetText("Reward/Bonus"), "+1");
}

TEST_F(LevelStrapTest, DotsShowHowManyBoardsAreToCome)
{
    Open("Box", 2, R"("rows": [ "....##....", "....##....", "b...##...b" ],
        "zones": [ [0, 0, 4, 3], [6, 0, 4, 3] ], "blockers": [ [ "b", { "kind": "Box", "health": 1 } ] ])");
    Wait(0.1f);
    EXPECT_EQ(GetDots(), "o.");
    // The box at (0, 0) has one health and is all that the first zone asks for, so the board moves
    // on.
    Hit(0, 0);
    Wait(3);
    EXPECT_EQ(GetDots(), "oo");
    Open("Box", 1, R"("rows": [ "....", "....", "....", "b..." ], "blockers": [ [ "b", { "kind": "Box" } ] ])");
    // A level with a single board shows no dots at all.
    EXPECT_EQ(GetDots(), "");
}

}
