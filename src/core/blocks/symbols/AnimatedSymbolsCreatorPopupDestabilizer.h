#pragma once

#include "core/presentation/popups/PopupDestabilizer.h"

namespace Morvane::Core {

/// Keeps a popup from closing while the letters beside it come or go.
class AnimatedSymbolsCreatorPopupDestabilizer final : public PopupDestabilizer {
public:
    bool IsStable() const override;

private:
    void OnEnabled() override;
    void OnStateChanged();
};

}
