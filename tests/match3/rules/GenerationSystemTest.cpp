/*
 * Exercises how a board gets its chips: the first fill, refilling, reported failures, the change
 * after a win, placeholders and the pictures of a bonus generator. A test draws a RulesBoard in
 * which dots are empty cells, adds rules or reads a layout, and calls Fill; where cells are to
 * refill themselves, AddGenerators follows. Show gives the rows from the top down for comparison.
 * Where chips are drawn at random, the checks are about properties, such as no dot or no match
 * being left, and not about exact letters.
 */
#include "RulesBoard.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "engine/Transform.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/generation/BonusGeneratorGenerationRule.h"
#include "match3/rules/generation/BonusGeneratorPresenter.h"
#include "match3/rules/generation/ChipTagViewSettings.h"
#include "match3/rules/generation/GeneratorComponent.h"
#include "match3/rules/generation/PointsPresenter.h"
#include "match3/rules/generation/PredefinedVariativeChip.h"
#include "match3/rules/generation/PredefinedVariativeChipGenerationSystem.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

namespace {

    void Read(Core::ISynchronizable& stage, const std::string& layout)
    {
        const auto root = Core::JsonNodeSerializer::DeserializeText(layout);
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
        stage.Sync(state);
    }

}

TEST(GenerationSystemTest, TheBoardBeginsWithoutMatchesAndWithAMove)
{
    // The two R stand at (3, 3) and (4, 3), so an R at (2, 3) or (5, 3) would complete a line. The
    // fill has to work around chips that are already there.
    RulesBoard board(R"(
        . . . . . . .
        . . . . . . .
        . . . R R . .
        . . . . . . .
        . . . . . . .
        . . . . . . .
    )");
    board.AddGenerationRule("RGBY");
    board.Fill();
    EXPECT_EQ(board.Show().find('.'), std::string::npos);
    EXPECT_FALSE(board.Matches->CreateProbe()->HasMatches());
    EXPECT_FALSE(board.Container.Resolve<PlayerActionCollector>()->CollectPlayerActions().empty());

    const auto filled = board.Show();
    // If the fill had left a match, settling would consume it and the drawing would change.
    board.Settle();
    EXPECT_EQ(board.Show(), filled);
}

TEST(GenerationSystemTest, ABoardThatCannotBeFinishedIsBegunAnew)
{
    // Three letters leave little choice: pairs of R, G and B on three sides of a cell rule all of
    // them out. Chips are drawn at random, so twenty boards are tried to meet such dead ends.
    for (int i = 0; i < 20; ++i) {
        RulesBoard board(". . . . .\n. . . . .\n. . . . .\n. . . . .\n. . . . .");
        board.AddGenerationRule("RGB");
        board.Fill();
        EXPECT_EQ(board.Show().find('.'), std::string::npos);
    }
}

TEST(GenerationSystemTest, GeneratorsFillWhatAMatchHasEmptied)
{
    RulesBoard board(R"(
        . . . . .
        . . . . .
        . . . . .
        . . R . .
        R R G . .
    )");
    board.AddGenerationRule("RGBYP");
    board.Fill();
    board.AddGenerators();
    board.Settle();
    // The G goes up and the R comes down, which completes R R R at the left of the bottom row.
    board.Moves->MakeMove(board.At(2, 0), Direction::Up);
    board.Settle();
    EXPECT_EQ(board.Show().find('.'), std::string::npos);
    EXPECT_FALSE(board.Matches->CreateProbe()->HasMatches());

    auto& cell = board.At(0, 4);
    // With its cell switched off, the generator must give nothing even when it is asked directly.
    // The chip is removed first, so that a full cell cannot be the reason.
    cell.GetObject().SetActive(false);
    board.ChipAt(0, 4).DestroyChip(ChipRemoval::Silent);
    cell.GetObject().GetInChildren<IChipGenerator>()->TryGenerateChip();
    EXPECT_TRUE(cell.IsEmpty()) << "what still bursts while the player leaves";
}

TEST(GenerationSystemTest, SaysWhyABoardCannotBeFilled)
{
    // In the first case the R in column 1 match before anything is generated. In the second the
    // rule can give just R, which at (2, 0) would complete R R R, and one try is allowed. In the
    // third an R would fit, but zero rounds are allowed.
    const struct {
        const char* Rows;
        const char* Layout;
        const char* Error;
    } cases[] {
        { "G R .\nB R .\nB R G", "{}", "There are predefined matches on the level in the cell 'Cell_1x0' at [1, 0]." },
        { "B G B\nR R .", R"({ "GenerationSystem": { "triesCount": 1 } })",
            "Couldn't generate chip for 1 tries without providing a match. Check generation rules or smth." },
        { "B G .", R"({ "GenerationSystem": { "iterationsCount": 0 } })",
            "Couldn't generate field for 0 iterations. It is highly probable that the field is predefined as not "
            "valid." },
    };
    for (const auto& [rows, layout, error] : cases) {
        RulesBoard board(rows);
        const Counter failures(board.Generation->FieldGenerationFailed);
        // A failed fill must leave the board as it was drawn, so the drawing is kept for
        // comparison.
        const auto before = board.Show();
        board.AddGenerationRule("R");
        Read(*board.Generation, layout);
        board.Fill();
        EXPECT_EQ(board.Log.Take(), std::vector<std::string> { error });
        EXPECT_EQ(failures, 1);
        EXPECT_EQ(board.Show(), before);
    }
}

/// Rules for a calm board give nothing here, so that the change can be seen.
TEST(GenerationSystemTest, TheBoardCalmsDownTwentyChipsAfterTheWin)
{
    RulesBoard board("R R B R\nB B R B\nG Y R Y");
    auto& ruleTemplate = board.GetChipTemplate('*');
    ruleTemplate.Add<BonusGeneratorGenerationRule>();
    SetField(*board.Origins, "_originsDictionary",
        Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> {
            { 50, ruleTemplate }, { 71, board.GetChipTemplate('G') } });
    // The single step gives a G at each question until the rule enters its reduced matches mode,
    // and nothing after that.
    Read(*board.Generation, R"({ "GenerationSystem": { "rules": [ { "Stage": 2, "Name": "Green", "ChipRule": {
        "Factory": 50, "Object": { "chipsGeneratedOnSteps": [ { "IsRule": false, "Step": 1, "ItemId": 71 } ] } } } ] } })");
    board.Fill();
    board.ChipAt(2, 0).DestroyChip(ChipRemoval::Silent);
    const auto refill = [&] {
        // The chip is removed again at once, so that (2, 0) is free for the next refill.
        const auto chip = board.Generation->TryGenerateChip(board.At(2, 0), GenerationStage::Generators, {}, {});
        if (chip)
            chip->DestroyChip(ChipRemoval::Silent);
        return bool(chip);
    };
    // Thirty is more than the twenty expected below, so this shows that the count starts with the
    // win and not with the first refill.
    for (int i = 0; i < 30; ++i)
        ASSERT_TRUE(refill());
    board.Generation->OnLevelSucceeded();
    int refills = 0;
    // The limit of 100 ends the loop if the rule does not fall silent.
    while (refills < 100 && refill())
        ++refills;
    EXPECT_EQ(refills, 20);
}

TEST(GenerationSystemTest, NewChipsComeFromBehindTheirCell)
{
    // The offset points against gravity: with gravity down the view starts 1.72 above the cell,
    // with gravity left 1.72 to its right.
    const struct {
        Direction Gravity;
        Engine::Vector2 Offset;
    } cases[] { { Direction::Down, { 0, 1.72f } }, { Direction::Left, { 1.72f, 0 } } };
    for (const auto& [gravity, offset] : cases) {
        RulesBoard board("R R B R\nB B R B\nG Y R Y", 1);
        board.AddGenerationRule("RGBYP");
        board.Fill();
        board.AddGenerators();
        auto& cell = board.At(1, 2);
        SetField(cell, "_gravity", gravity);
        // No frame runs before the checks, so the new chip must be in the cell, and its view moved
        // back, when DestroyChip returns.
        board.ChipAt(1, 2).DestroyChip(ChipRemoval::Raising);
        ASSERT_TRUE(cell.GetChip());
        const auto view = cell.GetChip()->GetPresenter()->GetViewObject().GetTransform().GetPosition();
        EXPECT_LT((view.Flat() - cell.GetTransform().GetPosition().Flat() - offset).Length(), 0.001f);
    }
}

/// Goals count each chip by its announcement.
TEST(GenerationSystemTest, PlaceholdersOfAGroupBecomeOneColourAndAreAnnouncedOnce)
{
    RulesBoard board(R"(
        . . . . .
        . . . . .
        . . . . .
        . . . . .
        . . . . .
    )");
    board.AddGenerationRule("RGBYP");
    // Group 1 goes to column 1 and group 2 to column 3, by group * 2 - 1, in rows 0, 2 and 4.
    for (const int group : { 1, 2 }) {
        auto& placeholder = board.GetChipTemplate(char('0' + group));
        SetField(placeholder.Add<PredefinedVariativeChip>(), "_variationId", group);
        for (const int y : { 0, 2, 4 })
            board.At(group * 2 - 1, y).InsertChip(board.CreateChip(char('0' + group)), GenerationSource::Instantiation);
    }
    // Counting starts after the placeholders are inserted, so their insertion is left out.
    int announced = 0;
    const Engine::Object life;
    board.Generation->AddChipGeneratedEventHandler(
        { life, [&](ChipComponent&, GenerationSource) { ++announced; } }, {});
    auto& variations =
        board.Instantiator.InstantiateComponentOnNewGameObject<PredefinedVariativeChipGenerationSystem>();
    // The last brace closes the variation object that the layout below opens, so this text must
    // end each entry.
    const std::string colours = R"("ChipWeights": { "Items": [ { "OriginId": 82, "Value": 1 },
        { "OriginId": 71, "Value": 1 } ] } })";
    Read(variations,
        R"({ "PredefinedVariativeChipGenerationSystem": { "ChipsVariationCollection": [
        { "VariationId": 1, )" +
            colours + R"(, { "VariationId": 2, )" + colours + " ] } }");
    variations.OnLevelBuilt();
    const auto row = board.Show().substr(0, 5);
    // Both groups have the same weights, and yet they must come out in different colours.
    EXPECT_TRUE(row == ".R.G." || row == ".G.R.") << row;
    EXPECT_EQ(board.Show(), row + "\n.....\n" + row + "\n.....\n" + row + "\n");

    board.Fill();
    // 6 replaced placeholders and 19 filled cells make 25, one for each cell.
    EXPECT_EQ(announced, 25);
}

/// A chip of a kind that is shown already needs no second picture.
TEST(GenerationSystemTest, ABonusGeneratorAnnouncesEachKindOfItsChips)
{
    RulesBoard board("R R B R\nB B R B\nG Y R Y");
    const auto settings = std::make_shared<ChipTagViewSettings>();
    Engine::SceneObject redPicture("red");
    Engine::SceneObject greenPicture("green");
    SetField(*settings, "_chipTagViews",
        Core::KeyValueList<ChipTagSet::Tag, Engine::Ref<Engine::SceneObject>> {
            { board.Colors[0], redPicture }, { board.Colors[1], greenPicture } });
    board.Container.Bind(settings);
    auto& redToo = board.GetChipTemplate('Z');
    // Z gets the tags of R, so steps 1 and 2 give two different chips of one kind.
    redToo.Get<ChipTagsComponent>()->SetOwnTags(board.GetChipTemplate('R').Get<ChipTagsComponent>()->GetOwnTags());
    auto& ruleTemplate = board.GetChipTemplate('*');
    ruleTemplate.Add<BonusGeneratorGenerationRule>();
    SetField(*board.Origins, "_originsDictionary",
        Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> { { 50, ruleTemplate },
            { 1, board.GetChipTemplate('R') }, { 2, redToo }, { 3, board.GetChipTemplate('G') } });
    Read(*board.Generation, R"({ "GenerationSystem": { "specialRules": [ { "Stage": 2, "Name": "Bonus", "ChipRule": {
        "Factory": 50, "Object": { "chipsGeneratedOnSteps": [ { "IsRule": false, "Step": 1, "ItemId": 1 },
        { "IsRule": false, "Step": 2, "ItemId": 2 }, { "IsRule": false, "Step": 3, "ItemId": 3 } ] } } } ] } })");

    Engine::SceneObject generatorTemplate("Generator");
    auto& generator = generatorTemplate.Add<GeneratorComponent>();
    auto& presenter = generatorTemplate.Add<BonusGeneratorPresenter>();
    auto& places = generatorTemplate.Add<PointsPresenter>();
    SetField(presenter, "_generator", Engine::Ref(generator));
    SetField(presenter, "_pointsSet", Core::KeyValueList<int, Engine::Ref<PointsPresenter>> { { 3, places } });
    std::vector<Engine::Ref<Engine::SceneObject>> points;
    // The points stand outside the template, so the test can look for the pictures on these same
    // objects after the generator is instantiated.
    for (const char* name : { "first", "second", "third" })
        points.emplace_back(Engine::SceneObject::Create(name));
    SetField(places, "_points", points);
    const auto placed =
        board.Instantiator.Instantiate(generatorTemplate, {}, &board.At(0, 2).GetObject()).Get<GeneratorComponent>();
    Read(*placed, R"({ "specialRules": [ 0 ] })");
    board.Fill();
    EXPECT_TRUE(points[0]->FindChild("red"));
    EXPECT_TRUE(points[1]->FindChild("green"));
    EXPECT_TRUE(points[2]->GetChildren().empty());
}

}
