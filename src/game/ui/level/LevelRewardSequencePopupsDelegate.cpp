/*
 * Shows the completion popup when the level reward sequence asks for it. The event's completion
 * brings both the popup to open and the data for it, so this class registers no fields of its own.
 */
#include "game/ui/level/LevelRewardSequencePopupsDelegate.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/TypeBuilder.h"
#include "game/ui/level/MissionCompletePopup.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelRewardSequencePopupsDelegate);

void LevelRewardSequencePopupsDelegate::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem, _levelRewardSequence);
}

void LevelRewardSequencePopupsDelegate::Init()
{
    _levelRewardSequence->OnCompleteUI.Add(this, &LevelRewardSequencePopupsDelegate::ShowCompletion);
}

void LevelRewardSequencePopupsDelegate::ShowCompletion(const Match3::LevelRewardSequence::Completion& completion)
{
    // The completion is copied into shared args, so the popup does not depend on the event's
    // reference.
    const auto args = std::make_shared<MissionCompletePopup::Args>();
    args->Completion = completion;
    _popupSystem->Show(completion.Popup, args);
}

}
