/*
 * Builds the small levels that layer tests play on and gives them short ways to act on cells and
 * read the result. Open has to come first, because it stores the level text and starts the runner,
 * whose systems the other methods look up. After that, impacts are scheduled, frames are run, and
 * chips, layers and the goal are read by their cell.
 */
#include "LayersLevel.h"

#include "engine/SceneObject.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/mechanics/layers/CellLayer.h"

#include <fmt/format.h>

namespace Morvane::Match3 {

void LayersLevel::Open(const std::string& goal, const std::string& board, int seed)
{
    // Doubled braces stand for single ones in the result. The board text is put in as it is, so
    // its own braces need no doubling, and it must hold only the inside of the "_board" object.
    // The goal "Ice" becomes "match3/goals/Ice".
    Engine::AssetStore::Current().LoadText("match3/levels/layers",
        fmt::format(R"({{ "type": "Level", "_randomSeeds": [ 3 ], "_goals": [ [ "match3/goals/{}", 1 ] ],
            "_limitations": [ [ "match3/goals/Moves", 99 ] ], "_board": {{ {} }} }})",
            goal, board));
    Runner.OpenNamed("layers", seed);
}

std::shared_ptr<Impact> LayersLevel::Schedule(int x, int y, const std::string& type)
{
    const auto kind = Engine::AssetStore::Current().Load<ImpactType>("match3/impacts/" + type);
    // The amount of -1 takes one health. The impact is only announced here: the caller has to
    // perform or cancel it.
    return Runner.Find<ImpactSystem>()->ScheduleImpact(*GetCell(x, y), -1, kind);
}

void LayersLevel::Wait(float seconds)
{
    // A second is taken as 60 frames and the rest is cut off: 0.5 gives 30 frames, and anything
    // below 1/60 gives none.
    for (int i = 0; i < int(seconds * 60); ++i)
        Engine::World::Current().Frame();
}

// The cell must hold a chip, since the pointer is not checked.
ChipComponent& LayersLevel::GetChip(int x, int y) { return *GetCell(x, y)->GetChip(); }

Engine::Ref<CellLayer> LayersLevel::FindLayer(int x, int y)
{
    return GetCell(x, y)->GetObject().GetInChildren<CellLayer>();
}

CountedRequirementInstance& LayersLevel::GetGoal()
{
    // Open writes a single goal, so the first is the one meant. A goal of another type makes the
    // cast throw std::bad_cast.
    return dynamic_cast<CountedRequirementInstance&>(*Runner.Find<IGoalsSystem>()->GetGoals().front());
}

bool LayersLevel::IsSettled() { return Runner.Find<FieldStabilizationSystem>()->IsFieldStable(); }

}
