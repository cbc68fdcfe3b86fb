#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {

class Popup;
enum class SimpleAnimationType;

/// Moves a part of a popup beside the popup's own animation, which does not wait for it.
class SimplePopupAnimation final : public BaseBehaviour, public IInjectable {
private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnWake() override;

    void OnShowing();
    void OnHiding();
    void Play(SimpleAnimationType type) const;

    Engine::Ref<Popup> _popup;
};

}
