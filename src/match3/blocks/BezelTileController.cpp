/*
 * Keeps the frame drawn by the bezel system in step with the cell of the presented chip. Two
 * events feed it, the presenter's change of chip and the chip's own change of cell, and both end
 * in UpdatePainting, which erases at the old cell and paints at the new one. Disabling takes the
 * same path with no new chip, so the frame goes with the view. While manual control lasts, that
 * path draws nothing and the frame changes only through outside calls of Paint and Erase.
 */
#include "match3/blocks/BezelTileController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/BezelTilemap.h"
#include "match3/presentation/TilemapFader.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(BezelTileController);

void BezelTileController::Describe(Engine::TypeBuilder<BezelTileController>& type)
{
    type.Field("_brush", &BezelTileController::_brush);
}

void BezelTileController::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_bezelSystem); }

void BezelTileController::OnEnabled()
{
    _chipPresenter = GetObject().GetInParents<IChipPresenter>();
    _chipPresenter->PresentingChipChanged.Add(WhileEnabled(this), &BezelTileController::OnPresentingChipChanged);
    // The event tells only of later changes, so the chip already presented is passed in by hand.
    OnPresentingChipChanged(_chipPresenter->GetChip(), nullptr);
}

void BezelTileController::OnDisabled()
{
    const auto presenter = std::exchange(_chipPresenter, nullptr);
    if (!presenter)
        return;
    OnPresentingChipChanged(nullptr, presenter->GetChip());
}

void BezelTileController::OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous)
{
    // This subscription is tied to the object and not to its being enabled, so it has to be taken
    // off by hand.
    if (previous)
        previous->CellChanged.Remove(this, &BezelTileController::OnCellChanged);
    if (now)
        now->CellChanged.Add(this, &BezelTileController::OnCellChanged);
    UpdatePainting(now ? now->GetCell() : nullptr, previous ? previous->GetCell() : nullptr);
}

void BezelTileController::OnCellChanged(ChipComponent& chip, Engine::Ref<CellComponent> previous)
{
    UpdatePainting(chip.GetCell(), previous);
}

void BezelTileController::UpdatePainting(Engine::Ref<CellComponent> now, Engine::Ref<CellComponent> previous)
{
    if (_isManuallyControlled)
        return;
    // Erasing comes first: when one chip replaces another in the same cell, both cells are equal,
    // and the other order would leave no frame.
    if (previous)
        Erase(*previous, Fading::Usual);
    if (now)
        Paint(*now, Fading::Usual);
}

Core::Token BezelTileController::ControlManually()
{
    _isManuallyControlled = true;
    // The token may outlive the controller, hence the check. Letting it go repaints nothing; the
    // next change of chip or cell does.
    return Core::Token([self = Engine::Ref(*this)] {
        if (self)
            self->_isManuallyControlled = false;
    });
}

void BezelTileController::Paint(const CellComponent& cell, Fading fading) const
{
    Draw(fading, [&] { _bezelSystem->Paint(_brush, cell.GetGridPosition()); });
}

void BezelTileController::Erase(const CellComponent& cell, Fading fading) const
{
    Draw(fading, [&] { _bezelSystem->Erase(_brush, cell.GetGridPosition()); });
}

void BezelTileController::Draw(Fading fading, const std::function<void()>& change) const
{
    const auto fader = _bezelSystem->GetTilemap(_brush)->GetObject().Get<TilemapFader>();
    // Only a fader that was running is paused, so one that others have switched off is not
    // switched on below.
    const bool isPaused = fading == Fading::Off && fader && fader->IsEnabled();
    if (isPaused)
        fader->SetEnabled(false);
    change();
    if (isPaused)
        fader->SetEnabled(true);
}

}
