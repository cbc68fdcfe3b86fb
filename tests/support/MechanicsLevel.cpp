/*
 * Writes a level with a single goal as JSON text, loads it into the current asset store and opens
 * it through the runner. The other methods then look up cells and services of that level, so Open
 * has to come first. Scheduling an impact doesn't perform it; replacing a chip also runs the
 * world, so frames pass inside that call.
 */
#include "support/MechanicsLevel.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Template.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <fmt/format.h>

#include <algorithm>

namespace Morvane::Match3 {

void MechanicsLevel::Open(const std::string& goal, int count, const std::string& board, int seed)
{
    // Doubled braces come out as single ones, so the board argument is what stands between the
    // braces of "_board": its fields, without braces of their own. The path ends in the name that
    // is opened below, and both must change together.
    Engine::AssetStore::Current().LoadText("match3/levels/mechanics",
        fmt::format(R"({{ "type": "Level", "_goals": [ [ "match3/goals/{}", {} ] ],
            "_limitations": [ [ "match3/goals/Moves", 99 ] ], "_board": {{ {} }} }})",
            goal, count, board));
    Runner.OpenNamed("mechanics", seed);
}

std::shared_ptr<Impact> MechanicsLevel::Schedule(int x, int y, const std::string& type)
{
    const auto kind = Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/" + type);
    return Runner.Find<ImpactSystem>()->ScheduleImpact(GetCell(x, y), -1, kind);
}

void MechanicsLevel::Wait(float seconds)
{
    // A part of a frame is dropped: 0.5 gives 30 frames, 0.01 gives none.
    for (int i = 0; i < int(seconds * 60); ++i)
        Engine::World::Current().Frame();
}

// Takes the chip component at the root of the template as the pattern, makes the new chip at the
// cell's position and forces it into the cell. Sixty frames then pass before the new chip is
// returned.
ChipComponent& MechanicsLevel::Replace(int x, int y, const std::string& chip)
{
    auto& store = Engine::AssetStore::Current();
    const auto origin = store.Load<Engine::Template>("match3/chips/" + chip)->GetRoot().Get<ChipComponent>();
    auto& made = Runner.Find<GenerationSystem>()->InstantiateChip(*origin, GetCell(x, y).GetTransform().GetPosition());
    GetCell(x, y).Replacement.ForceReplace(made, store.Load<ImpactType>("match3/impacts/ChipReplace"));
    Wait(1);
    return made;
}

int MechanicsLevel::Count(const std::string& tag)
{
    const auto wanted = Engine::AssetStore::Current().Load<ChipTag>("match3/tags/" + tag);
    // A cell may be without a chip, so that is checked before the tags are read.
    return int(std::ranges::count_if(Runner.GetGrid().GetCells(), [&](const auto& cell) {
        return cell->GetChip() && cell->GetChip()->GetTags().Has(*wanted, NestedChips::Visible);
    }));
}

Engine::Ref<CellLayer> MechanicsLevel::FindLayer(int x, int y)
{
    return GetCell(x, y).GetObject().GetInChildren<CellLayer>();
}

// Relies on the goal written by Open being the first; the cast throws std::bad_cast when that goal
// is of a kind that isn't counted.
CountedRequirementInstance& MechanicsLevel::GetGoal()
{
    return dynamic_cast<CountedRequirementInstance&>(*Runner.Find<IGoalsSystem>()->GetGoals().front());
}

bool MechanicsLevel::IsSettled() { return Runner.Find<FieldStabilizationSystem>()->IsFieldStable(); }

}
