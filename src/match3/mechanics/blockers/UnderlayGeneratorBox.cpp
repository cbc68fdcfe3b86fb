/*
 * Loses one health per hit and, once consumed, lays underlays on its own cells and on the ring
 * around them. The upper left cell is worked out at the start from the cells of the stubs, and the
 * laying at the end goes by that stored position. From the time its stubs are found until it is
 * consumed, the box is registered as a generator, which holds open a goal that waits for the last
 * generator to go.
 */
#include "match3/mechanics/blockers/UnderlayGeneratorBox.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/blockers/SingleStubChip.h"
#include "match3/mechanics/layers/CellLayerPresenter.h"
#include "match3/mechanics/layers/UnderlayComponent.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(UnderlayGeneratorBox);

void UnderlayGeneratorBox::Describe(Engine::TypeBuilder<UnderlayGeneratorBox>& type)
{
    type.Base<BaseStubHolder>()
        .Field("_underlayPrefab", &UnderlayGeneratorBox::_underlayPrefab)
        .Field("_underlaySpawnEffectPrefab", &UnderlayGeneratorBox::_underlaySpawnEffectPrefab)
        .Field("_initUnderlayImpact", &UnderlayGeneratorBox::_initUnderlayImpact)
        .Field("_initialUnderlayHealth", &UnderlayGeneratorBox::_initialUnderlayHealth)
        .Field("_restrictedChipsForUnderlayGeneration", &UnderlayGeneratorBox::_restrictedChipsForUnderlayGeneration);
}

void UnderlayGeneratorBox::InjectDependencies(Core::DependencyContainer& container)
{
    BaseStubHolder::InjectDependencies(container);
    container.Resolve(_gridSystem, _impactSystem, _underlays, _generators);
}

void UnderlayGeneratorBox::OnStubsFound() { _generators->Register(*this); }

void UnderlayGeneratorBox::OnStart()
{
    if (GetStubs().empty())
        return;
    _upperLeft = GetStubs().front()->GetChip().GetCell()->GetGridPosition();
    for (const auto& stub : GetStubs()) {
        const auto position = stub->GetChip().GetCell()->GetGridPosition();
        // The upper left is the smallest X and the greatest Y, since Y grows upwards: stubs at
        // (3,4), (4,4), (3,5) and (4,5) give (3,5).
        _upperLeft = { std::min(_upperLeft.X, position.X), std::max(_upperLeft.Y, position.Y) };
    }
}

void UnderlayGeneratorBox::OnHit(SingleStubChip&, const ImpactTypeRef&)
{
    ShowHit();
    LoseHealth(1);
}

void UnderlayGeneratorBox::OnConsumed()
{
    // With the upper left at (3,5), side 1 visits the four own cells, and side 3 from (2,6) visits
    // the twelve cells on the border of the 4x4 square around them.
    LayAround(_upperLeft, 1);
    LayAround(_upperLeft + Engine::Vector2Int { -1, 1 }, 3);
    // The new underlays are registered by now. If the generator went first, a goal could for a
    // moment see neither generators nor underlays and count as reached.
    _generators->Unregister(*this); // not when the board is taken down, or that would win the level
    BaseStubHolder::OnConsumed();
}

void UnderlayGeneratorBox::LayAround(Engine::Vector2Int start, int side)
{
    // Each direction takes as many steps as the side says and leaves the next corner to the
    // direction after it, so no cell is visited twice. Positions without a cell are skipped, as at
    // the edge of the board.
    for (const Engine::Vector2Int step : { Engine::Vector2Int { 1, 0 }, { 0, -1 }, { -1, 0 }, { 0, 1 } })
        for (int i = 0; i < side; ++i, start += step)
            if (const auto cell = _gridSystem->GetCell(start))
                LayIn(*cell);
}

void UnderlayGeneratorBox::LayIn(CellComponent& cell)
{
    const auto chip = cell.GetChip();
    // Looked up before anything is made, because PlaceIn would refuse a second underlay and leave
    // the new object without a cell.
    if (_underlays->Find(cell) || (chip && chip->GetTags().FindFirstOf(_restrictedChipsForUnderlayGeneration)))
        return;
    const auto underlay = GetInstantiator().Instantiate(_underlayPrefab, cell.GetTransform().GetPosition());
    underlay->PlaceIn(cell);
    underlay->GetPresenter()->PlayShowAnimation();
    if (_underlaySpawnEffectPrefab)
        GetInstantiator().Instantiate(*_underlaySpawnEffectPrefab, cell.GetTransform().GetPosition());
    // Comes after PlaceIn, which makes the underlay a receiver of the cell's impacts; earlier, the
    // impact could not reach it.
    _impactSystem->ScheduleImpact(cell, _initialUnderlayHealth, _initUnderlayImpact)->Perform();
}

}
