/*
 * Declares a parts display that reads its health from the chip presenter's current chip, null when
 * there is none.
 */
#pragma once

#include "match3/presentation/BasePartsPresenter.h"

namespace Morvane::Match3 {

class ChipComponent;

/// Shows the health of the view's chip.
class ChipPartsPresenter final : public BasePartsPresenter {
private:
    void OnEnabled() override;
    void OnDisabled() override;
    Engine::Ref<HealthController> GetHealthControl() const override;
    void OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous);
};

}
