#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/content/FieldValue.h"

#include <string>

namespace Morvane::Engine {
class Clip;
}

namespace Morvane::Core {

/// Lets the animator beside it go on where it was whenever its object comes back.
class AnimatorStatePreserver final : public BaseBehaviour {
private:
    void OnWake() override;
};

/// Puts the figure beside it back to what it did at first when its object is disposed.
class SkeletalAnimationDisposeHandler final : public BaseBehaviour, public IDisposable {
private:
    void OnWake() override;
    void Dispose() override;

    Engine::AssetRef<Engine::Clip> _default;
};

}
