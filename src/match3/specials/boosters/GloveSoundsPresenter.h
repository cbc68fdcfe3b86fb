#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Engine {
class AudioSource;
}

namespace Morvane::Match3 {

/// The sound of a chip that the glove beside it carries.
class GloveSoundsPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<GloveSoundsPresenter>& type);

private:
    void OnWake() override;
    void OnAnimationIdleStarted();

    Engine::Ref<Engine::AudioSource> _gloveSwapSound;
};

}
