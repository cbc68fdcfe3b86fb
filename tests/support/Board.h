#pragma once

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/di/ObjectLifetime.h"
#include "core/util/CustomRandom.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/World.h"
#include "match3/board/Direction.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "support/Fields.h"
#include "support/LogWatch.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GravitySystem;
class GridZoneSystem;
class ImpactSystem;
class IZoneGoals;
class MovesSystem;
class SwapSystem;

/// A board drawn as text, top row first: letters are chips of that colour, `O` is one that can hold another, `.` is an
/// empty cell, `#` none at all.
class Board {
public:
    /// With views that hold each movement and impact for so many frames, or without any.
    explicit Board(std::string_view rows, int viewFrames = 0);
    ~Board();

    CellComponent& At(int x, int y) { return *Grid->GetCell({ x, y }); }
    ChipComponent& ChipAt(int x, int y) { return *At(x, y).GetChip(); }
    /// As drawn, without blanks at the ends of lines.
    std::string Show() const;

    void Run(int frames = 1);
    /// Runs until nothing moves any more, for ten seconds at most.
    void Settle();

    /// A chip outside the board, asleep like any template.
    Engine::SceneObject& GetChipTemplate(char letter);
    ChipComponent& CreateChip(char letter);
    Engine::SceneObject& GetCellTemplate();

    LogWatch Log;
    Engine::World World;
    Core::DependencyContainer Container;
    Core::ObjectLifetime Lifetime;
    Core::Instantiator Instantiator { Container, Lifetime };
    Engine::Ref<Core::GameControlsContext> Controls;
    Core::DebugStatesSystem DebugStates;
    Core::CustomRandom Random { 7 };
    /// On while a swap runs.
    Core::GameControlsModeRef MoveRestriction = std::make_shared<Core::GameControlsMode>();
    /// The impact kind that every chip takes, and the process of everything that keeps a cell busy.
    ImpactTypeRef Hit;
    Engine::AssetRef<CellProcessType> Busy;
    /// Whether a swap makes a match; none does at first. See ISwapJudge.
    std::function<std::function<void()>(CellComponent&, CellComponent&)> Judge;

    /// What layouts can be made of; empty at first.
    std::shared_ptr<LevelBuilderOriginsFactory> Origins = std::make_shared<LevelBuilderOriginsFactory>();

    bool IsHidden = false;
    /// Whether goals keep the board in an area; everywhere at first.
    std::function<bool(Engine::RectInt)> HasTargetsIn;
    Engine::Ref<IZoneGoals> ZoneGoals;

    Engine::Ref<GridSystem> Grid;
    Engine::Ref<GridZoneSystem> Zones;
    Engine::Ref<FieldStabilizationSystem> Stabilization;
    Engine::Ref<GravitySystem> Gravity;
    Engine::Ref<ImpactSystem> Impacts;
    Engine::Ref<MovesSystem> Moves;
    Engine::Ref<SwapSystem> Swaps;

private:
    Engine::SceneObject& CreateSystems(int width, int height);
    void CreateCell(Engine::Vector2Int position);

    std::unique_ptr<Engine::SceneObject> _viewTemplate;
    std::map<char, std::unique_ptr<Engine::SceneObject>> _templates;
};

}
