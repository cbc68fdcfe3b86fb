/*
 * Checks what ChipMatchAgent reports in a running level: the chips that were collected and the
 * bonus chips that were made. Handlers on its two events write into one string, so a single
 * comparison covers names, counts and order. The test makes the chips itself, sets all goals as
 * reached and expects both reports shortly after.
 */
#include "game/services/levels/ChipMatchAgent.h"

#include "core/app/di/Instantiator.h"
#include "engine/content/Template.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class ChipMatchAgentTest : public GameTest {
protected:
    static std::string Show(const ChipMatchAgent::Counts& counts)
    {
        std::string text;
        for (const auto& [tag, count] : counts)
            text += tag->GetName() + " " + std::to_string(count) + " ";
        return text;
    }
};

TEST_F(ChipMatchAgentTest, ReportsWhatWasCollectedAndMade)
{
    OpenLevel();
    auto& store = Engine::AssetStore::Current();
    const auto instantiator = Find<Core::Instantiator>("scenes/match3");
    // Created before the chips below, so it is there when they are made and hit.
    const auto agent = instantiator->InstantiateObject<ChipMatchAgent>(Match3::BoardOrders::GetGenerationOrder("Goals"),
        Match3::LevelSucceededEventReceivingOrder::LevelSystem, store.Load<Match3::ChipTag>("match3/tags/Bonus"));
    std::string report;
    // The bar closes the part for collected chips, so the expected text also fixes that this event
    // comes before the other.
    const auto matched = agent->ChipsMatched.Add([&](const auto& counts) { report += Show(counts) + "| "; });
    const auto created = agent->BonusChipsCreated.Add([&](const auto& counts) { report += Show(counts); });

    const auto generation = Find<Match3::GenerationSystem>("scenes/match3");
    const auto make = [&](const char* chip) -> Match3::ChipComponent& {
        return generation->InstantiateChip(
            *store.Load<Engine::Template>(chip)->GetRoot().Get<Match3::ChipComponent>(), {});
    };
    // Both chips are made in the same way, but the red one alone is hit by a match and so counts
    // as collected. The bomb is reported only as made; the red chip is not, as the agent was given
    // the Bonus tag.
    make("match3/chips/red").Impacts.ConsumeSeparately(store.Load<Match3::ImpactType>("match3/impacts/Match"));
    make("match3/chips/bomb");
    for (const auto& goal : Find<Match3::IGoalsSystem>("scenes/match3")->GetGoals())
        goal->SetReached();
    Run(Seconds(0.1f));
    EXPECT_EQ(report, "Red 1 | Bomb 1 ");
}

}
