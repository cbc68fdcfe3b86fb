/*
 * Decides whether a click on the exit button or a closing window may leave the level, and asks
 * first where that would lose it. Both ways meet in Ask, which keeps the action in _leave and
 * opens the quit popup. OnAnswered notes the answer, and OnQuitPopupClosing acts on it.
 * _canButtonBeClicked is false in between, so a second click cannot replace the waiting action.
 */
#include "game/ui/level/ExitButtonController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/platform/QuitProgram.h"
#include "engine/platform/WindowClosing.h"
#include "engine/ui/Button.h"
#include "game/ui/level/QuitPopup.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(ExitButtonController);

void ExitButtonController::Describe(Engine::TypeBuilder<ExitButtonController>& type)
{
    type.Field("_button", &ExitButtonController::_button).Field("_quitPopup", &ExitButtonController::_quitPopup);
}

void ExitButtonController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelStartNotifier, _popupSystem, _levelCompletionRule, _levelCompletionSystem,
        _levelFailureSystem, _loadingSequenceMeta);
}

void ExitButtonController::OnEnabled()
{
    _button->Clicked.Add(WhileEnabled(this), &ExitButtonController::OnButtonClicked);
    Engine::World::Current().GetSystem<Engine::WindowClosing>().Requested.Add(
        WhileEnabled(this), &ExitButtonController::OnWindowClosing);
}

Core::AsyncProcess ExitButtonController::Preload() { return _popupSystem->PreloadPopup(_quitPopup); }

bool ExitButtonController::IsBeingWon() const
{
    return _levelCompletionRule->GetState() == Match3::LevelCompletionState::Succeeding;
}

bool ExitButtonController::CanBeLeft() const
{
    return _canButtonBeClicked && !IsBeingWon() &&
        _levelCompletionRule->GetState() != Match3::LevelCompletionState::Succeeded;
}

void ExitButtonController::OnButtonClicked()
{
    if (!CanBeLeft())
        return;
    // A level that has not started can't be lost, so the way out needs no question.
    if (_levelStartNotifier->IsLevelStarted())
        Ask([level = _levelCompletionSystem] { level->FailLevel(Match3::LevelResult::GivenUp); });
    else
        _loadingSequenceMeta->LoadLocation();
}

void ExitButtonController::OnWindowClosing(bool& isAsked)
{
    // The first request during Succeeding is held back until the win is settled. A second one
    // finds _closing running, fails CanBeLeft below and leaves isAsked untouched, so it does not
    // hold the window back.
    if (IsBeingWon() && !_closing.IsRunning()) {
        isAsked = true;
        _closing = Start(CloseOnceWon());
        return;
    }
    if (!CanBeLeft() || !_levelFailureSystem->IsLevelStarted())
        return;
    isAsked = true;
    if (!_popupSystem->GetPopup(_quitPopup)) // else he has just chosen to stay, and it is closing
        Ask(&Engine::QuitProgram); // a level that is closed is lost
}

Engine::Routine ExitButtonController::CloseOnceWon()
{
    // The wait ends with Succeeded, but also when the state falls back from Succeeding, hence the
    // check after it.
    co_await Engine::Until([this] { return !IsBeingWon(); });
    if (Engine::World::Current().GetSystem<Engine::WindowClosing>().IsAllowed()) // else the goal has got away again
        Engine::QuitProgram();
}

void ExitButtonController::Ask(Engine::Handler<> leave)
{
    _leave = std::move(leave);
    _canButtonBeClicked = false;
    // Reset before the popup is shown, so that closing it without an answer counts as staying.
    _isQuitAccepted = false;
    const auto args = std::make_shared<QuitPopup::Args>();
    args->QuitAcceptCallback = { this, &ExitButtonController::OnAnswered };
    args->ClosingCallback = { this, &ExitButtonController::OnQuitPopupClosing };
    _popupSystem->Show(_quitPopup, args);
}

void ExitButtonController::OnQuitPopupClosing()
{
    // Has to come before the check, because CanBeLeft reads it and would otherwise refuse an
    // accepted exit.
    _canButtonBeClicked = true;
    if (_isQuitAccepted && CanBeLeft()) // the last goal may have been reached meanwhile
        _leave();
}

}
