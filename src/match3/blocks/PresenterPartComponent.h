#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"

namespace Morvane::Match3 {

/// On a part of a view that others may take out of it: it goes with the view all the same.
class PresenterPartComponent final : public Core::BaseBehaviour, public Core::IDisposable {
private:
    void OnWake() override;
    void Dispose() override;

    Engine::Ref<Engine::SceneObject> _parent;
};

}
