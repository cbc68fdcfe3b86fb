/*
 * Cuts off the part of a new chip's view that is still outside its cell, on the side the chip
 * comes from. A generated chip is clipped at once and, if still coming in, listed; each late
 * update clips the listed views again and drops those that have arrived or gone. The behaviour
 * stays enabled only while the list has entries.
 */
#include "match3/presentation/ChipEntryPresenter.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/rules/generation/GeneratorComponent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipEntryPresenter);

namespace {

    /// From the cell's middle to the frame, in cells.
    constexpr float Edge = 0.5f;
    /// Nearer to the middle, a chip no longer reaches the frame.
    constexpr float Inside = 0.02f;
    constexpr float EverywhereElse = 1e4f;

}

void ChipEntryPresenter::Describe(Engine::TypeBuilder<ChipEntryPresenter>& type)
{
    type.LateOrder(int(BoardLateOrder::ChipEntry));
}

void ChipEntryPresenter::OnWake()
{
    GetObject().Get<GeneratorComponent>()->ChipGenerated.Add(this, &ChipEntryPresenter::OnChipGenerated);
}

void ChipEntryPresenter::OnChipGenerated(CellComponent& cell)
{
    const auto view = cell.GetChip() ? cell.GetChip()->GetPresenter() : nullptr;
    // Clip also sets the rectangle, so the view is already cut before the first late update; a
    // chip that is not coming in is never listed.
    if (!view || !Clip(view->GetViewObject()))
        return;
    _entering.emplace_back(view->GetViewObject());
    SetEnabled(true);
}

void ChipEntryPresenter::OnLateUpdate()
{
    std::erase_if(_entering, [this](const auto& view) { return !view || !Clip(*view); });
    SetEnabled(!_entering.empty());
}

/// In a long frame a chip falls through the cell at once, and a view that has left its chip flies anywhere.
bool ChipEntryPresenter::Clip(const Engine::SceneObject& view) const
{
    const auto renderers = view.GetAllInChildren<Engine::Renderer>();
    if (renderers.empty())
        return false;
    // Points against gravity, to where the chip comes from.
    const Engine::Vector2 behind(-GetOffset(GetObject().GetInParents<CellComponent>()->GetGravity()));
    const auto center = GetTransform().GetPosition().Flat();
    const auto way = view.GetTransform().GetPosition().Flat() - center;
    // The dot product is the distance still to go: 1 for a chip one cell behind the middle, below
    // zero once it has passed.
    const bool isEntering = view.GetParent() && way.X * behind.X + way.Y * behind.Y > Inside;

    const auto reach = [](float side) { return side > 0 ? Edge : EverywhereElse; };
    // Only the side behind gets the near edge. With behind (0, 1) and the centre at (3, 4), the
    // area runs from (-9997, -9996) to (10003, 4.5).
    const Engine::Vector4 area { center.X - reach(-behind.X), center.Y - reach(-behind.Y), center.X + reach(behind.X),
        center.Y + reach(behind.Y) };
    for (const auto& renderer : renderers)
        renderer->Values.Set("_ClipRect", isEntering ? area : Engine::Vector4());
    return isEntering;
}

}
