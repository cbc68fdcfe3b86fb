#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/popups/IPopupDestabilizer.h"

namespace Morvane::Core {

class Popup;

/// Base of components that hold their popup while they are busy, as long as they are enabled.
class PopupDestabilizer : public BaseBehaviour, public IPopupDestabilizer, public IInjectable {
protected:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    // To be called when `IsStable` has changed.
    void HandleStabilized() { Stabilized.Raise(); }
    void HandleDestabilized() { Destabilized.Raise(); }

private:
    Engine::Ref<Popup> _popup;
};

}
