/*
 * Asks single generation rules for chips and compares the answers as a string of letters. Create
 * makes a rule from a JSON layout and takes it through injection, reading and the level-built
 * call; Ask then puts the same question several times. The answers are not inserted into a cell,
 * so the B that is drawn stays the one chip on the board. Some rules remember the step they
 * reached or the swaps they counted, so the order of calls within a test matters.
 */
#include "RulesBoard.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/rules/generation/AdvancedChipGenerationRule.h"
#include "match3/rules/generation/BonusGeneratorGenerationRule.h"
#include "match3/rules/generation/RandomChipGenerationRule.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Match3 {

class GenerationRulesTest : public testing::Test {
protected:
    /// Layouts name the chips R, G and B by their letters' numbers.
    GenerationRulesTest()
    {
        Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> origins;
        // A letter's character code is its origin id: R is 82, G is 71 and B is 66, the numbers
        // used in the layouts below.
        for (const char letter : { 'R', 'G', 'B' })
            origins.Add(int(letter), Field.GetChipTemplate(letter));
        SetField(*Field.Origins, "_originsDictionary", origins);
    }

    template <class Rule>
    Rule& Create(const std::string& layout)
    {
        auto& object = Engine::SceneObject::Create("Rule");
        object.SetActive(false);
        auto& rule = object.Add<Rule>();
        Field.Instantiator.Prepare(object);
        const auto root = Core::JsonNodeSerializer::DeserializeText(layout);
        Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
        rule.Sync(state);
        rule.OnLevelBuilt();
        return rule;
    }

    /// One letter for each question, `-` for no chip.
    std::string Ask(ChipGenerationRuleBase& rule, int times, const ForbiddenChipTags& notAllowed = {})
    {
        std::string chips;
        for (int i = 0; i < times; ++i) {
            const auto chip = rule.ApplyRule(Field.At(0, 0), notAllowed);
            chips += chip ? chip->GetObject().GetName() : "-";
        }
        return chips;
    }

    RulesBoard Field { ". . B" };
};

TEST_F(GenerationRulesTest, RandomChipsFollowTheirWeights)
{
    auto& rule = Create<RandomChipGenerationRule>(R"({ "chipWeights": { "Items": [
        { "OriginId": 82, "Value": 1 }, { "OriginId": 71, "Value": 3 }, { "OriginId": 66, "Value": 0 } ] } })");
    // Each call draws 400 new chips. R has 1 of 4 parts of the weight, so about 100 are expected,
    // and 35 is some four standard deviations.
    const auto count = [this, &rule](char letter) { return std::ranges::count(Ask(rule, 400), letter); };
    EXPECT_NEAR(double(count('R')), 100, 35);
    EXPECT_EQ(count('B'), 0);
    EXPECT_EQ(Ask(rule, 9, { Field.Colors[1] }), "RRRRRRRRR");
    EXPECT_EQ(Ask(rule, 1, { Field.Colors[0], Field.Colors[1], Field.Colors[2] }), "-");

    rule.EnableReducedMatchesMode();
    // B had weight 0 and now gets three parts of seven, about 171 of 400.
    EXPECT_NEAR(double(count('B')), 400 * 3 / 7., 60);
}

TEST_F(GenerationRulesTest, ABonusGeneratorGoesThroughItsStepsAgainAndAgain)
{
    auto& rule = Create<BonusGeneratorGenerationRule>(R"({ "chipsGeneratedOnSteps": [
        { "IsRule": false, "Step": 1, "ItemId": 82 }, { "IsRule": false, "Step": 3, "ItemId": 71 } ] })");
    // The highest step, 3, sets the length of the round, and step 2 has no entry: R, none, G, and
    // again from the start.
    EXPECT_EQ(Ask(rule, 7), "R-GR-GR");
    rule.EnableReducedMatchesMode();
    EXPECT_EQ(Ask(rule, 3), "---");
    EXPECT_EQ(Ask(Create<BonusGeneratorGenerationRule>("{}"), 2), "--");
}

TEST_F(GenerationRulesTest, GoalChipsComeOnlyWhileThereAreFew)
{
    const auto describe = [](int most, int sureAfter) {
        return R"({ "maxChipsToGenerate": )" + std::to_string(most) + R"(, "turnsToGenerateForSure": )" +
            std::to_string(sureAfter) + R"(, "validationChipTag": "Blue",
                "chipPrefabs": { "Items": [ { "OriginId": 66, "Value": 1 } ] },
                "distanceProbabilityCurve": { "keyframes": [ { "time": 0.0, "value": 1.0, "inTangent": 0.0,
                    "outTangent": 0.0, "inWeight": 0.0, "outWeight": 0.0, "weightedMode": 0 } ] },
                "baseProbabilityCurve": { "keyframes": [ { "time": 0.0, "value": -1.0, "inTangent": 0.0,
                    "outTangent": 0.0, "inWeight": 0.0, "outWeight": 0.0, "weightedMode": 0 } ] } })";
    };
    Field.Colors[2].Get()->SetPath("tags/Blue");
    // With sureAfter 0 no swap is needed. The first B is not placed, so the board still holds one
    // and the second question gets a B too.
    EXPECT_EQ(Ask(Create<AdvancedChipGenerationRule>(describe(2, 0)), 2), "BB") << "one of two is there";
    EXPECT_EQ(Ask(Create<AdvancedChipGenerationRule>(describe(1, 0)), 1), "-") << "there are enough";

    auto& patient = Create<AdvancedChipGenerationRule>(describe(2, 2));
    EXPECT_EQ(Ask(patient, 9).find('B'), std::string::npos) << "improbable, and no swap has been made";
    // Two finished swaps reach the limit of 2. The sure chip uses up the wait, so the question
    // after it gets none.
    Field.Swaps->SwapsFinished.Raise();
    Field.Swaps->SwapsFinished.Raise();
    EXPECT_EQ(Ask(patient, 2), "B-") << "for sure now, once";
    EXPECT_EQ(Ask(patient, 1, { Field.Colors[2] }), "-");
}

}
