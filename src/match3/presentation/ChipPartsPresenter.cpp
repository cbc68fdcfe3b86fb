/*
 * Connects the parts display of the base class to the health of whichever chip the view presents,
 * moving the subscription when that chip changes.
 */
#include "match3/presentation/ChipPartsPresenter.h"

#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipPartsPresenter);

void ChipPartsPresenter::OnEnabled()
{
    BasePartsPresenter::OnEnabled();
    GetChipPresenter().PresentingChipChanged.Add(WhileEnabled(this), &ChipPartsPresenter::OnPresentingChipChanged);
    // The chip may have been set before this was enabled, so it is taken up as if it had just
    // come.
    OnPresentingChipChanged(GetChipPresenter().GetChip(), nullptr);
}

void ChipPartsPresenter::OnDisabled()
{
    // Passes the current chip as the previous one, which removes the health handler that enabling
    // or a later change added.
    OnPresentingChipChanged(nullptr, GetChipPresenter().GetChip());
    BasePartsPresenter::OnDisabled();
}

Engine::Ref<HealthController> ChipPartsPresenter::GetHealthControl() const
{
    const auto chip = GetChipPresenter().GetChip();
    // Null without a chip, so the base class has to cope with that.
    return chip ? Engine::Ref(chip->GetHealthController()) : nullptr;
}

void ChipPartsPresenter::OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous)
{
    if (previous)
        previous->GetHealthController().ValueChanged.Remove(this, &ChipPartsPresenter::OnHealthChanged);
    if (now)
        now->GetHealthController().ValueChanged.Add(this, &ChipPartsPresenter::OnHealthChanged);
}

}
