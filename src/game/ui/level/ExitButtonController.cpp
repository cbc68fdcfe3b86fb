#include "game/ui/level/ExitButtonController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "game/ui/level/QuitPopup.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/completion/LevelCompletionSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(ExitButtonController);

void ExitButtonController::Describe(Engine::TypeBuilder<ExitButtonController>& type)
{
    type.Field("_button", &ExitButtonController::_button).Field("_quitPopup", &ExitButtonController::_quitPopup);
}

void ExitButtonController::InjectDependencies(Core::DependencyContainer& container)
{
    _levelStartNotifier = container.Resolve<Match3::LevelStartNotifier>();
    _popupSystem = container.Resolve<Core::PopupSystem>();
    _levelCompletionSystem = container.Resolve<Match3::LevelCompletionSystem>();
    _loadingSequenceMeta = container.Resolve<Core::LoadingSequenceMeta>();
}

void ExitButtonController::OnEnabled()
{
    _button->Clicked.Add(WhileEnabled(this), &ExitButtonController::OnButtonClicked);
    _levelCompletionSystem->AddLevelSucceedingEventHandler(
        { WhileEnabled(this), &ExitButtonController::OnLevelSucceeding },
        Match3::LevelSucceedingEventReceivingOrder::ExitButton);
}

void ExitButtonController::OnLevelSucceeding()
{
    _button->Clicked.Remove(this, &ExitButtonController::OnButtonClicked);
}

Core::AsyncProcess ExitButtonController::Preload() { return _popupSystem->PreloadPopup(_quitPopup); }

void ExitButtonController::OnButtonClicked()
{
    if (!_canButtonBeClicked)
        return;
    if (!_levelStartNotifier->IsLevelStarted()) {
        _loadingSequenceMeta->LoadLocation();
        return;
    }
    _canButtonBeClicked = false;
    _isQuitAccepted = false;
    const auto args = std::make_shared<QuitPopup::Args>();
    args->QuitAcceptCallback = { this, &ExitButtonController::OnAnswered };
    args->ClosingCallback = { this, &ExitButtonController::OnQuitPopupClosing };
    _popupSystem->Show(_quitPopup, args);
}

void ExitButtonController::OnQuitPopupClosing()
{
    _canButtonBeClicked = true;
    if (_isQuitAccepted)
        _levelCompletionSystem->FailLevel(Match3::LevelResult::GivenUp);
}

}
