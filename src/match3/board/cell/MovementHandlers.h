#pragma once

#include "engine/Event.h"
#include "match3/board/chip/ChipMovementType.h"

#include <utility>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;

/// Who listens to the movement of chips into a cell.
enum class MovementHandlerType { Matching = 0, ChipWayout = 1, Falling = 2, Moving = 3, Glove = 4 };

/// Handlers in groups: the groups are called in the order in which each first got one.
class MovementHandlers {
public:
    using Handler = Engine::Handler<CellComponent&, ChipMovementType>;

    void Add(MovementHandlerType type, Handler handler) { GetGroup(type).Add(std::move(handler)); }
    void Remove(MovementHandlerType type, const Handler& handler) { GetGroup(type).Remove(handler); }

    void Raise(CellComponent& cell, ChipMovementType movement) const
    {
        for (size_t i = 0; i < _groups.size(); ++i)
            _groups[i].second.Raise(cell, movement);
    }

private:
    using Group = Engine::Event<CellComponent&, ChipMovementType>;

    Group& GetGroup(MovementHandlerType type)
    {
        for (auto& [groupType, group] : _groups)
            if (groupType == type)
                return group;
        return _groups.emplace_back(type, Group()).second;
    }

    std::vector<std::pair<MovementHandlerType, Group>> _groups;
};

}
