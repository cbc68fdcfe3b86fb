/*
 * Checks that the preloader hands out the registered assets only once loading has finished, and
 * that it reports its end once.
 */
#include "match3/levels/LevelResourcesPreloader.h"

#include "match3/board/chip/ChipTag.h"
#include "support/SceneTest.h"

namespace Morvane::Match3 {

class LevelResourcesPreloaderTest : public SceneTest { };

TEST_F(LevelResourcesPreloaderTest, WaitsForWhatIsRegistered)
{
    using Reference = Core::AssetReference<ChipTag>;
    auto& preloader =
        *Load(R"({ "components": [ { "type": "LevelResourcesPreloader" } ] })").Get<LevelResourcesPreloader>();
    const Reference red("match3/tags/Red");
    // The list repeats red and contains a reference without an asset; neither may keep loading
    // from completing.
    for (const auto& reference : { red, red, red, Reference(), Reference("match3/tags/Blue") })
        preloader.AddToPreload(reference);
    Counter preloaded(preloader.Preloaded);
    const auto loading = preloader.Preload();
    // Preload has only begun, so even a registered asset isn't there until a frame has run.
    EXPECT_FALSE(preloader.Get(red));
    RunFrame();
    EXPECT_TRUE(loading->IsCompleted());
    EXPECT_EQ(preloaded, 1);
    EXPECT_EQ(preloader.Get(red), Engine::AssetStore::Current().Load<ChipTag>("match3/tags/Red"));
    // Green was never registered. Asking for it gives nothing and a use count of 0, not an error.
    EXPECT_FALSE(preloader.Get(Reference("match3/tags/Green")));
    EXPECT_EQ(preloader.GetUseCount(red), 7);
    EXPECT_EQ(preloader.GetUseCount(Reference("match3/tags/Green")), 0);
}

}
