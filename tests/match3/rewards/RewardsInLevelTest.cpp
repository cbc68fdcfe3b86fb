/*
 * Checks two parts of a level's rewards: which cells a placing rule accepts for a chip, and the
 * order in which a producing sequence raises its events. The rule is asked about cells of a drawn
 * board. The sequence is built from JSON in the fixture, whose handlers append a word to one
 * string, so comparing that string shows both which events came and in what order. The times in
 * the tests are chosen around a movement of one second.
 */
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "engine/SceneObject.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rewards/CanBeMovedBonusChipPlacingRule.h"
#include "match3/rewards/Match3RewardsProducingSequence.h"
#include "support/InjectedSceneTest.h"
#include "support/LevelRunner.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(CanBeMovedBonusChipPlacingRuleTest, WantsAPartnerBesideTheChip)
{
    LevelRunner runner;
    runner.OpenDrawn({ "*#*B", "##BG", "RGRB" });
    const auto& rule =
        runner.Find<Core::Instantiator>()->InstantiateComponentOnNewGameObject<CanBeMovedBonusChipPlacingRule>();
    const auto cell = [&](int x, int y) { return runner.GetGrid().GetCell({ x, y }); };
    // The first row drawn is the top one, so (2, 2) is the second star and (0, 0) the R at the
    // bottom left.
    const auto& bomb = *cell(2, 2)->GetChip();
    const auto& red = *cell(0, 0)->GetChip();
    // The star's own cell borders on (3, 2), whereas (0, 2) has a # on both sides.
    EXPECT_TRUE(rule.CanBePlaced(bomb, *cell(3, 2)));
    EXPECT_FALSE(rule.CanBePlaced(bomb, *cell(0, 2))) << "nothing is beside it";
    EXPECT_FALSE(rule.CanBePlaced(red, *cell(3, 0))) << "ordinary chips only change places";
}

class ProducingSequenceTest : public InjectedSceneTest {
protected:
    ProducingSequenceTest()
    {
        Provide<Core::TransformLookupSystem, Core::TransformLookupContextRegistrator>();
        // The asset comes first because the registrator and the sequence below both name it.
        LoadAsset("Place", R"({ "type": "TransformLookupId" })");
        Load(R"({ "name": "System", "components": [ { "type": "TransformLookupSystem" } ] })");
        Load(R"({ "name": "Places", "components": [ { "type": "TransformLookupContextRegistrator" } ], "children": [
            { "name": "Place", "position": [5, 0], "components": [ { "type": "TransformLookupRegistrator", "_id": "Place" } ] } ] })");
        auto& object = Load(R"({ "name": "Sequence", "components": [
            { "type": "LinearMovementController", "_time": 1 },
            { "type": "MovementSequence", "_controllers": [ "@Sequence:LinearMovementController" ] },
            { "type": "Match3RewardsProducingSequence", "_movementEndPoint": "Place" } ] })");
        Sequence = object.Get<Match3RewardsProducingSequence>();
        _listening.push_back(Sequence->Started.Add([this] { Heard += "started "; }));
        _listening.push_back(Sequence->DropPointReached.Add([this](Engine::Vector3) { Heard += "dropped "; }));
        _listening.push_back(Sequence->Finished.Add([this] { Heard += "finished "; }));
        Run(2);
    }

    Engine::Ref<Match3RewardsProducingSequence> Sequence;
    std::string Heard;

private:
    // Declared last, so the subscriptions are destroyed before the string their handlers write to.
    std::vector<Engine::Subscription> _listening;
};

TEST_F(ProducingSequenceTest, DropsItsRewardsOnTheWay)
{
    EXPECT_FALSE(Sequence->GetObject().IsActive()) << "it waits to be lit";
    Sequence->StartSequence(Core::AfterMovement::Stay);
    Run(Seconds(0.4f));
    EXPECT_EQ(Heard, "started ");
    // At 0.7 seconds the drop has happened but the end has not; 1.2 seconds in all lie past the
    // end.
    Run(Seconds(0.3f));
    EXPECT_EQ(Heard, "started dropped ");
    Run(Seconds(0.5f));
    EXPECT_EQ(Heard, "started dropped finished ");
}

TEST_F(ProducingSequenceTest, NothingIsLostWhenItIsCutShort)
{
    Sequence->StartSequence(Core::AfterMovement::Stay);
    Run(Seconds(0.2f));
    // At 0.2 seconds neither event is due yet. Both must come while the object is switched off, as
    // no frame runs before the check.
    Sequence->GetObject().SetActive(false);
    EXPECT_EQ(Heard, "started dropped finished ");
}

}
