/*
 * Opens the cells and shows the tint at the start, then hides it at the end, holding up each phase
 * until the tint reports back. The tint handlers remove themselves when called, so later changes
 * of the tint do not reach them.
 */
#include "match3/tutorial/presenters/TutorialHighlightCellsPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/tutorial/presenters/BezelTintController.h"
#include "match3/tutorial/presenters/TutorialTintController.h"

#include <utility>

namespace Morvane::Match3 {

void TutorialHighlightCellsPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_bezelTint, _tint);
}

void TutorialHighlightCellsPresenter::OnStarting(Core::Hold& start)
{
    // The hold and the handler are in place before Show, in case the tint reports at once.
    _startHold = start.Lock();
    _tint->OnShown.Add(this, &TutorialHighlightCellsPresenter::OnTintShown);
    _highlight = _bezelTint->HighlightCells(_cellCoordinates);
    _tint->Show();
}

void TutorialHighlightCellsPresenter::OnTintShown()
{
    _tint->OnShown.Remove(this, &TutorialHighlightCellsPresenter::OnTintShown);
    // The exchange empties the member first, so a second call finds nothing to release.
    if (_startHold)
        std::exchange(_startHold, {}).Release();
}

void TutorialHighlightCellsPresenter::OnFinishing(Core::Hold& finish)
{
    OnTintShown(); // the tint may not have come that far, and never will now
    _finishHold = finish.Lock();
    _tint->OnHidden.Add(this, &TutorialHighlightCellsPresenter::OnTintHidden);
    _tint->Hide();
}

void TutorialHighlightCellsPresenter::OnTintHidden()
{
    _tint->OnHidden.Remove(this, &TutorialHighlightCellsPresenter::OnTintHidden);
    // Released any earlier, the cells would be painted dark while the tint can still be seen.
    _highlight.Release();
    if (_finishHold)
        std::exchange(_finishHold, {}).Release();
}

}
