/*
 * Paints the visible cells with a brush and erases it wherever a highlight holds a cell. _holders
 * counts the highlights of each cell, and the tilemap is touched just when a count leaves or
 * reaches zero. Each highlight ends through its token, which calls Withdraw. When the view
 * changes, OnLateUpdate rebuilds the painting from the counts.
 */
#include "match3/tutorial/presenters/BezelTintController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "match3/board/GridSystem.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/BezelTilemap.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BezelTintController);

void BezelTintController::Describe(Engine::TypeBuilder<BezelTintController>& type)
{
    type.Field("_brush", &BezelTintController::_brush);
}

void BezelTintController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_bezelSystem, _gridSystem);
}

Core::Token BezelTintController::HighlightCells(const Cells& cells)
{
    if (!_brush)
        return {};
    // This has to come before the erasing, as Fill also paints the cells to be highlighted.
    if (_holders.empty())
        Fill();
    // A missing entry starts at 0. If two highlights hold (3, 4), the count is 2; the first
    // withdrawal leaves 1 and the cell bright, the second paints it again.
    for (const auto cell : cells)
        if (++_holders[{ cell.X, cell.Y }] == 1)
            _bezelSystem->Erase(_brush, cell);
    // The token keeps its own copy of the cells and checks the reference, since it may outlive
    // both the caller's list and this controller.
    return Core::Token([tint = Engine::Ref(this), cells] {
        if (tint)
            tint->Withdraw(cells);
    });
}

void BezelTintController::Withdraw(const Cells& cells)
{
    for (const auto cell : cells) {
        // The entry must exist: each withdrawal has to match one earlier HighlightCells with the
        // same cells.
        const auto holders = _holders.find({ cell.X, cell.Y });
        if (--holders->second > 0)
            continue;
        _holders.erase(holders);
        _bezelSystem->Paint(_brush, cell);
    }
    if (_holders.empty())
        Clear();
}

void BezelTintController::OnLateUpdate()
{
    if (_holders.empty() || _viewVersion == GetViewVersion())
        return;
    Clear();
    Fill();
    // Fill has painted over the held cells, so they are opened again; their counts stay as they
    // were.
    for (const auto& [cell, holders] : _holders)
        _bezelSystem->Erase(_brush, { cell.first, cell.second });
}

uint32_t BezelTintController::GetViewVersion()
{
    return Engine::Display::GetVersion() + Engine::Camera::GetMain()->GetVersion();
}

void BezelTintController::Clear() const
{
    if (const auto tilemap = _bezelSystem->GetTilemap(_brush))
        tilemap->ClearAllTiles();
}

void BezelTintController::Fill()
{
    _viewVersion = GetViewVersion();
    const auto camera = Engine::Camera::GetMain();
    const auto center = camera->GetTransform().GetPosition().Flat();
    const auto halfSize = camera->GetVisibleSize() / 2;
    const auto from = _gridSystem->WorldToGrid(center - halfSize);
    const auto to = _gridSystem->WorldToGrid(center + halfSize);
    // If columns 0 to 8 are in view, x runs from -1 to 9.
    for (int x = from.X - 1; x <= to.X + 1; ++x)
        for (int y = from.Y - 1; y <= to.Y + 1; ++y)
            _bezelSystem->Paint(_brush, { x, y });
}

}
