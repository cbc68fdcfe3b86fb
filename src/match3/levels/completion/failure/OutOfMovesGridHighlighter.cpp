/*
 * Shows the board to a player who has run out of moves, under a controls mode of its own. The
 * failure handler calls Show, which takes the mode and plays an animation; the close button asks
 * the handler for the offer again and then plays the hiding animation. The mode token also tells
 * whether the view is shown, so it is held until that animation has ended.
 */
#include "match3/levels/completion/failure/OutOfMovesGridHighlighter.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"

namespace Morvane::Match3 {

REGISTER_TYPE(OutOfMovesGridHighlighter);

void OutOfMovesGridHighlighter::Describe(Engine::TypeBuilder<OutOfMovesGridHighlighter>& type)
{
    type.Field("_closeButton", &OutOfMovesGridHighlighter::_closeButton)
        .Field("_controlsMode", &OutOfMovesGridHighlighter::_controlsMode);
}

void OutOfMovesGridHighlighter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem, _levelFailureHandler);
}

void OutOfMovesGridHighlighter::Init()
{
    _controlsContext = _gameControlsSystem->GetDefaultContext();
    _animation = GetObject().Get<Core::SimpleAnimation>();
    _closeButton->Clicked.Add(this, &OutOfMovesGridHighlighter::OnCloseButtonClicked);
    _closeButton->SetInteractable(false);
}

void OutOfMovesGridHighlighter::Dispose() { _mode = {}; }

void OutOfMovesGridHighlighter::Show()
{
    // The button stays dead until Appear has played its animation, so the view cannot be closed
    // halfway.
    _closeButton->SetInteractable(false);
    _mode = _controlsContext->EnableMode(_controlsMode);
    Start(Appear());
}

void OutOfMovesGridHighlighter::OnCloseButtonClicked()
{
    _closeButton->SetInteractable(false);
    // The offer is reopened while the mode is still held, since the handler takes the absence of
    // both popup and board view as giving up.
    _levelFailureHandler->ShowOutOfMovesPopup();
    Start(Disappear());
}

Engine::Routine OutOfMovesGridHighlighter::Appear()
{
    co_await Play(Core::SimpleAnimationType::Show);
    _closeButton->SetInteractable(true);
}

Engine::Routine OutOfMovesGridHighlighter::Disappear()
{
    co_await Play(Core::SimpleAnimationType::Hide);
    _mode = {};
}

Engine::Routine OutOfMovesGridHighlighter::Play(Core::SimpleAnimationType type)
{
    // Without an animation, or when Play returns false, the routine ends at once. The reference is
    // checked again during the wait, so that a vanished animation ends it too.
    if (_animation && _animation->Play(type))
        co_await Engine::Until([this] { return !_animation || !_animation->IsPlaying(); });
}

}
