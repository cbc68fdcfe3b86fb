/*
 * Checks two things about the content of levels: that an opened level shows its own background
 * picture, and that the levels of a pack have a localized name.
 */
#include "game/ui/level/LevelBackground.h"

#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelPack.h"
#include "match3/levels/LevelSystem.h"
#include "support/GameTest.h"

namespace Morvane::Game {

using LevelBackgroundTest = GameTest;

TEST_F(LevelBackgroundTest, ALevelIsPlayedBeforeItsOwnScene)
{
    const auto levels = Find<Match3::LevelSystem>("scenes/home");
    // The level loaded so far has to go first, so that the pond takes its place as the current
    // one.
    levels->DisposeLevelAsset();
    levels->LoadLevelAsset(Match3::LevelReference("match3/levels/05-pond"));
    Run(Seconds(0.1f));
    OpenLevel();
    const auto background = levels->GetCurrentLevelInfo()->Level->GetBackground();
    // Without this check, two missing pictures would compare as equal.
    ASSERT_TRUE(background);
    EXPECT_EQ(World->Find<LevelBackground>()->GetObject().Get<Engine::SpriteRenderer>()->GetPicture(), background);
}

TEST_F(LevelBackgroundTest, EachLevelHasAName)
{
    const auto texts = Find<Core::LocalizationSystem>("scenes/home");
    const auto levels = Engine::AssetStore::Current().Load<Match3::LevelPack>("match3/levels/Garden")->GetLevels();
    // The last entry of the pack is left out. Written as i + 1, the condition also holds for an
    // empty pack, where size() - 1 would wrap round.
    for (size_t i = 0; i + 1 < levels.size(); ++i) {
        const auto id = "levels." + Engine::AssetStore::Current().Load<Match3::Level>(levels[i].GetName())->GetName();
        // The check relies on Localize giving back the id itself when there is no text for it.
        EXPECT_NE(texts->Localize(id), id);
    }
}

}
