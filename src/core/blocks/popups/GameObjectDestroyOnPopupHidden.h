#pragma once

#include "core/util/SelfDisposing.h"

namespace Morvane::Core {

class Popup;

/// A decoration of a popup that goes when that has been hidden.
class GameObjectDestroyOnPopupHidden final : public SelfDisposing {
public:
    void InjectDependencies(DependencyContainer& container) override;

private:
    void OnWake() override;

    Engine::Ref<Popup> _popup;
};

}
