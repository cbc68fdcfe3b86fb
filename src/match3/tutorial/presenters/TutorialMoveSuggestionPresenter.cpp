/*
 * Demonstrates one player action in two ways at once: the auto-hint system plays the move on the
 * board while the pointer presenter animates the same action. Both are resolved in
 * InjectDependencies, so that has to run before OnStarting or Stop.
 */
#include "match3/tutorial/presenters/TutorialMoveSuggestionPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/AutoHintSystem.h"
#include "match3/board/actions/PlayerAction.h"

namespace Morvane::Match3 {

void TutorialMoveSuggestionPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _pointer = container.Resolve<TutorialMovePointerPresenter>(Match3Ids::TutorialMovePointerPresenter);
    container.Resolve(_autoHints);
}

void TutorialMoveSuggestionPresenter::OnStarting(Core::Hold&)
{
    _autoHints->OverrideAndPlayMove(*_playerAction);
    _pointer->PlayAnimation(*_playerAction, _animationType, _travel);
}

void TutorialMoveSuggestionPresenter::Stop() const
{
    _autoHints->StopAnimation();
    _pointer->StopAnimation();
}

}
