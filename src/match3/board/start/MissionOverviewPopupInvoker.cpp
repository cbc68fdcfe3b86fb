/*
 * Supplies the part that comes before the base step's activation: the popup is shown, stays for a
 * while and is hidden. Objects and controls mode come on only after it has gone.
 */
#include "match3/board/start/MissionOverviewPopupInvoker.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MissionOverviewPopupInvoker);

void MissionOverviewPopupInvoker::Describe(Engine::TypeBuilder<MissionOverviewPopupInvoker>& type)
{
    type.Base<Match3ModeStep>()
        .Field("PopupSceneReference", &MissionOverviewPopupInvoker::_popupSceneReference)
        .Field("ShowingDuration", &MissionOverviewPopupInvoker::_showingDuration);
}

void MissionOverviewPopupInvoker::InjectDependencies(Core::DependencyContainer& container)
{
    // This override replaces the base's, which resolves the controls system that Enable uses;
    // without the call that reference would stay unset.
    Match3ModeStep::InjectDependencies(container);
    container.Resolve(_popupSystem);
}

/// The popup comes at once when its turn has come.
Core::AsyncProcess MissionOverviewPopupInvoker::Load() { return _popupSystem->PreloadPopup(_popupSceneReference); }

Engine::Routine MissionOverviewPopupInvoker::Prepare()
{
    co_await _popupSystem->ShowPopupWaitUntilShown(_popupSceneReference);
    // Counted from when the popup is fully shown, so its opening does not shorten the time.
    co_await Engine::Seconds(_showingDuration);
    co_await _popupSystem->HideAndWaitUntilHidden(_popupSceneReference);
}

}
