#pragma once

#include "core/presentation/animation/SimpleAnimationType.h"
#include "core/presentation/popups/PopupDestabilizer.h"

namespace Morvane::Core {

/// Keeps a popup from closing while the player beside it plays.
class SimpleAnimationPopupDestabilizer final : public PopupDestabilizer {
public:
    bool IsStable() const override;

private:
    void OnWake() override;
};

}
