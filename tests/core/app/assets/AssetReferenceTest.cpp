/*
 * Checks that an asset reference loads asynchronously and that a scene reference finds its path.
 */
#include "core/app/assets/AssetReference.h"

#include "core/app/scenes/SceneReference.h"
#include "support/SceneTest.h"

namespace Morvane::Core {

class AssetReferenceTest : public SceneTest { };

TEST_F(AssetReferenceTest, CompletesInALaterFrameWithOrWithoutTheAsset)
{
    LoadAsset("names/Home", R"({ "type": "SceneReference", "_scene": "scenes/Home" })");
    const auto found = AssetReference<SceneReference>("names/Home").LoadAsync();
    const auto missing = AssetReference<SceneReference>("names/Nowhere").LoadAsync();
    // Even an asset that is there must not complete within the call. After one frame both are
    // completed, and the missing one just has no asset.
    EXPECT_FALSE(found->IsCompleted());
    RunFrame();
    EXPECT_TRUE(found->IsCompleted() && missing->IsCompleted());
    EXPECT_EQ(found->GetAsset()->GetSceneName(), "Home");
    EXPECT_FALSE(missing->GetAsset());
}

TEST_F(AssetReferenceTest, ASceneGoesByItsPathWhateverItIsCalled)
{
    // The guid stands in the JSON where the first test has a path, and must lead back to that
    // path.
    const auto guid = Engine::AssetStore::Current().FindGuid("scenes/home");
    const auto& home =
        LoadAsset<SceneReference>("names/Home", R"({ "type": "SceneReference", "_scene": ")" + guid + "\" }");
    EXPECT_EQ(home.GetScenePath(), "scenes/home");
}

}
