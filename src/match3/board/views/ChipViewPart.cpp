/*
 * Keeps a view's component listening to the one chip that its presenter shows. Enabling,
 * disabling, a change of chip and a detached view all go through Follow, which pairs each Listen
 * with a later StopListening.
 */
#include "match3/board/views/ChipViewPart.h"

#include "engine/SceneObject.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"

#include <utility>

namespace Morvane::Match3 {

IChipPresenter& ChipViewPart::GetPresenter() const
{
    if (!_presenter)
        _presenter = GetObject().Get<IChipPresenter>();
    return *_presenter;
}

Engine::Ref<ChipComponent> ChipViewPart::GetChip() const { return GetPresenter().GetChip(); }

void ChipViewPart::OnEnabled()
{
    OnSwitchedOn();
    Follow(GetChip());
    GetPresenter().PresentingChipChanged.Add(WhileEnabled(this), &ChipViewPart::Follow);
}

void ChipViewPart::OnDisabled()
{
    Follow(nullptr);
    OnSwitchedOff();
}

void ChipViewPart::Follow(Engine::Ref<ChipComponent> chip)
{
    // The same chip again changes nothing, or Listen would run twice for it.
    if (_followed == chip)
        return;
    // Ends what was added through WhileFollowing for the previous chip, before the new one is
    // listened to.
    _following.End();
    if (const auto previous = std::exchange(_followed, chip))
        StopListening(*previous);
    if (chip) {
        chip->ViewDetached.Add(WhileFollowing(this), &ChipViewPart::OnViewDetached);
        Listen(*chip);
    }
}

}
