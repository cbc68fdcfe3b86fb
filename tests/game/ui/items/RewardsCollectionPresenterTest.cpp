/*
 * Builds a template for each way of choosing rewards from a pack, instantiates it, hands it the
 * pack through the PresenterHub and counts the views that appear as its direct children.
 */
#include "core/app/di/Instantiator.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/InstanceContainers.h"
#include "support/GameTest.h"

namespace Morvane::Game {

/// Three rewards: coins, a rainbow, and lives, of which a new player has enough.
class RewardsCollectionPresenterTest : public GameTest { };

TEST_F(RewardsCollectionPresenterTest, ShowsTheChosenOnesThatThePlayerHasRoomFor)
{
    const auto pack =
        Find<Core::ProductPackInstanceContainer>("scenes/home")
            ->GetInstance(Engine::AssetStore::Current().Load<Core::ProductPack>("progression/daily/packs/all-tasks"));
    const auto instantiator = Find<Core::Instantiator>("scenes/home");
    struct Case {
        const char* Choice;
        size_t Shown;
    };
    // Lives stand at index 2 and get no view, which lowers the counts: indexes 1 and 2 leave the
    // rainbow alone, so 1, while the range from 0 to 2 leaves coins and rainbow, so 2. Indexes
    // without a list choose nothing.
    for (const auto& [choice, shown] :
        { Case { R"("_selectionType": "All")", 2 }, Case { R"("_selectionType": "Indexes", "_indexes": [ 1, 2 ])", 1 },
            Case { R"("_selectionType": "Indexes")", 0 }, Case { R"("_selectionType": "Range", "_range": [0, 2])", 2 },
            Case { R"("_selectionType": "Range", "_range": [1, 2])", 1 } }) {
        // The asset has the same name in each round, so the Load below has to give the text of
        // this round and not that of the last.
        LoadAsset("rewards",
            R"({ "type": "Template", "object": { "name": "Rewards", "components": [ { "type": "RectTransform" },
            { "type": "RewardsCollectionPresenter", "_rewardPresenterFactory": "popups/daily/small-reward-views", "_parentTransform": "@", )" +
                std::string(choice) + " } ] } }");
        auto& view =
            instantiator->Instantiate(Engine::AssetStore::Current().Load<Engine::Template>("rewards")->GetRoot());
        Core::PresenterHub::Initialize(view, *pack);
        EXPECT_EQ(view.GetChildren().size(), shown) << choice;
        instantiator->DisposeGameObject(view);
        RunFrame();
    }
}

}
