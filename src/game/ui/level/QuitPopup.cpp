/*
 * Passes the player's answer about leaving to the handler from the arguments and then hides. While
 * enabled, it also listens for the level being won.
 */
#include "game/ui/level/QuitPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/LevelCompletionSystem.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(QuitPopup);

void QuitPopup::Describe(Engine::TypeBuilder<QuitPopup>& type)
{
    type.Base<Popup>().Operation("RaiseQuitAcceptCallback", &QuitPopup::RaiseQuitAcceptCallback);
}

void QuitPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_levelCompletionSystem);
}

void QuitPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    if (const auto args = std::dynamic_pointer_cast<Args>(popupArgs))
        _answered = args->QuitAcceptCallback;
}

void QuitPopup::OnEnabled()
{
    Popup::OnEnabled();
    // A win goes straight to Hide, so the quit callback isn't called and nobody is told of an
    // answer.
    _levelCompletionSystem->AddLevelSucceedingEventHandler(
        { WhileEnabled(this), &QuitPopup::Close }, Match3::LevelSucceedingEventReceivingOrder::QuitPopup);
}

void QuitPopup::RaiseQuitAcceptCallback(bool isAccepted)
{
    // The member is emptied before the call, so an answer given from within the callback can't
    // reach the handler again.
    std::exchange(_answered, {})(isAccepted);
    Hide();
}

}
