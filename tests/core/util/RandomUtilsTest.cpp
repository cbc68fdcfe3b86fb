#include "core/util/RandomUtils.h"
#include "core/util/CustomRandom.h"
#include "core/util/MinMaxRange.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::ElementsAre;
using testing::Pair;

/// Notes the ranges that were asked for and always gives their lower end.
class NotedRandom final : public ICustomRandom {
public:
    int GetSeed() const override { return 0; }
    std::shared_ptr<ICustomRandom> GetInstanceBySeed(std::optional<int>) const override { return nullptr; }
    int Next() override { return 0; }
    // Passes through the ranged form, so both kinds of request are noted in one place.
    int Next(int limit) override { return Next(0, limit); }
    int Next(int minimum, int limit) override
    {
        Asked.emplace_back(minimum, limit);
        return Answer.value_or(minimum);
    }

    std::vector<std::pair<int, int>> Asked;
    // When set, it is given instead of the lower end, whatever range is asked for.
    std::optional<int> Answer;
};

TEST(RandomUtilsTest, ASeededShuffleDrawsOneNumberForEachElement)
{
    NotedRandom random;
    std::vector list { 'A', 'B', 'C' };
    RandomUtils::RandomShuffle(list, random);
    // Each draw covers the whole list instead of a shrinking part. The number of draws matters as
    // well, since it decides where a shared source goes on.
    EXPECT_THAT(random.Asked, ElementsAre(Pair(0, 3), Pair(1, 3), Pair(2, 3)));

    // This shuffle starts from the order that the first one left, not from A, B, C.
    random.Answer = 2;
    RandomUtils::RandomShuffle(list, random);
    EXPECT_THAT(list, ElementsAre('C', 'A', 'B'));
}

/// Levels are made with their seeds in mind.
TEST(RandomUtilsTest, ASeedGivesTheSameOrderForEver)
{
    for (const auto& [seed, expected] : { std::pair(1, "215736480"), std::pair(7, "376051284") }) {
        std::string order = "012345678";
        CustomRandom random(seed);
        RandomUtils::RandomShuffle(order, random);
        EXPECT_EQ(order, expected);
    }
}

TEST(RandomUtilsTest, OnlyTheCycleMovesEveryElement)
{
    // A fixed seed makes the 50 rounds the same on each run, so the check for an element that
    // stayed cannot fail by chance.
    Engine::Random::SetSeed(3);
    bool hasStayed = false;
    for (int round = 0; round < 50; ++round) {
        std::vector cycle { 0, 1, 2, 3 };
        RandomUtils::ShuffleInCycle(cycle);
        std::vector free { 0, 1, 2, 3 };
        RandomUtils::Shuffle(free);
        for (int i = 0; i < 4; ++i) {
            EXPECT_NE(cycle[size_t(i)], i);
            hasStayed |= free[size_t(i)] == i;
        }
        EXPECT_THAT(free, testing::UnorderedElementsAre(0, 1, 2, 3));
    }
    EXPECT_TRUE(hasStayed);
}

TEST(RandomUtilsTest, WeightsDecideWhichKeyIsDrawn)
{
    const KeyValueList<char, int> weights { { 'A', 1 }, { 'B', 0 }, { 'C', 3 } };
    NotedRandom random;
    std::string drawn;
    for (int answer = 0; answer < 4; ++answer) {
        random.Answer = answer;
        drawn += RandomUtils::RandomElement(weights, random);
    }
    // The weights add up to 4: answer 0 falls to A, 1 to 3 fall to C, and B with weight 0 gets
    // none.
    EXPECT_EQ(drawn, "ACCC");
    EXPECT_THAT(random.Asked, testing::Each(Pair(0, 4)));

    // A total of 0 still gives an element, but an empty list is an error.
    EXPECT_EQ(RandomUtils::RandomElement(KeyValueList<char, int> { { 'A', 0 } }), 'A');
    EXPECT_EQ(RandomUtils::RandomElement(KeyValueList<char, float> { { 'A', 0.f }, { 'B', 2.5f } }), 'B');
    EXPECT_THROW(RandomUtils::RandomElement(KeyValueList<char, int>()), Engine::ArgumentOutOfRangeError);
}

TEST(MinMaxRangeTest, ASourceDrawsInHundredths)
{
    NotedRandom random;
    // The ends are cut to whole hundredths: 0.015 becomes 1 and 0.05 becomes 5. The lowest draw,
    // 1, is 0.01.
    EXPECT_FLOAT_EQ((MinMaxRange { 0.015f, 0.05f }).GetRandomValue(random), 0.01f);
    EXPECT_THAT(random.Asked, ElementsAre(Pair(1, 5)));
}

TEST(MinMaxRangeTest, TheSelectedPartStaysWithinTheLimits)
{
    // The selected end 5 lies below the start 8 and is raised to it. A start of 9 is then held at
    // that end.
    MinMaxRangedFloat range(0, 10, 8, 5);
    EXPECT_EQ(range.GetMinValue(), 8);
    EXPECT_EQ(range.GetMaxValue(), 8);
    range.SetMinValue(9);
    EXPECT_EQ(range.GetMinValue(), 8);

    EXPECT_EQ(range.GetValue(1.5f), 15);
    EXPECT_EQ(range.GetNormalizedValue(15), 1);
    EXPECT_EQ(range.GetNormalizedValueUnclamped(15), 1.5f);
    // Equal limits have a width of 0, so the result is 0 instead of a division by it.
    EXPECT_EQ(MinMaxRangedFloat(4, 4).GetNormalizedValue(7), 0);
}

}
