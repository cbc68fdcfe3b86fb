#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/moving/IMoveRestriction.h"
#include "match3/board/moving/IWalls.h"
#include "match3/mechanics/ways/WallPosition.h"
#include "match3/rules/IPlannedImpactsWeight.h"

#include <vector>

namespace Morvane::Match3 {

class MovesSystem;
class Wall;

/// Knows the board's walls. Nothing moves across them.
class WallSystem final : public Core::BaseBehaviour,
                         public IWalls,
                         public IMoveRestriction,
                         public IPlannedImpactsWeight,
                         public Core::IInjectable {
public:
    /// False when another wall stands there.
    bool AddWall(Wall& wall);
    void RemoveWall(const Wall& wall);
    /// On the sides of a cell: the upper, right, lower and left one, as far as there are any.
    std::vector<Engine::Ref<Wall>> FindAssociated(Engine::Vector2Int position) const;

    bool HasWall(Engine::Vector2Int first, Engine::Vector2Int second) const override
    {
        return bool(FindWall({ first, second }));
    }
    bool IsMovePossible(const CellComponent& from, const CellComponent& to) const override;
    /// Of the walls that the impacts would break.
    float CalculateWeight(const std::vector<MatchImpact>& impacts) const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    Engine::Ref<Wall> FindWall(const WallPosition& position) const;

    Engine::Ref<MovesSystem> _movesSystem;
    std::vector<Engine::Ref<Wall>> _walls;
};

}
