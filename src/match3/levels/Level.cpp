/*
 * Holds a level's settings and prepares them for play. OnLoaded turns each goal and limitation
 * with its number into a requirement of its own, which the getters then hand out; MakeLayout
 * builds the board anew on each call.
 */
#include "match3/levels/Level.h"

#include "core/state/JsonNodeSerializer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Level);

void Level::Describe(Engine::TypeBuilder<Level>& type)
{
    type.Field("_difficulty", &Level::_difficulty)
        .Field("_background", &Level::_background)
        .Field("_tipBooster", &Level::_tipBooster)
        .Field("_randomSeeds", &Level::_randomSeeds)
        .Field("_goals", &Level::_goalCounts)
        .Field("_limitations", &Level::_limitationCounts)
        .Field("_board", &Level::_board)
        .Field("_levelLayout", &Level::_levelLayout);
}

void Level::OnLoaded()
{
    for (const auto& [goal, count] : _goalCounts)
        _goals.emplace_back(goal->WithCount(count));
    for (const auto& [limitation, count] : _limitationCounts)
        _limitations.emplace_back(limitation->WithCount(count));
}

std::unique_ptr<Core::Node> Level::MakeLayout(LevelBuilderOriginsFactory& origins) const
{
    // A written layout wins over a sketch when both are set. With neither, the result is null.
    if (!_levelLayout.empty())
        return Core::JsonNodeSerializer::DeserializeText(_levelLayout);
    return _board.Rows.empty() ? nullptr : _board.ToLayout(origins);
}

}
