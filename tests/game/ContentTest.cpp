#include "support/SceneTest.h"

namespace Morvane::Game {

class ContentTest : public SceneTest { };

TEST_F(ContentTest, EveryFileCanBeRead)
{
    auto& store = Engine::AssetStore::Current();
    const auto paths = store.GetPathsBelow("");
    ASSERT_FALSE(paths.empty());
    for (const auto& path : paths) {
        if (path.starts_with("scenes/"))
            EXPECT_TRUE(store.ReadScene(path)) << path;
        else
            EXPECT_TRUE(store.Load(path)) << path;
    }
}

}
