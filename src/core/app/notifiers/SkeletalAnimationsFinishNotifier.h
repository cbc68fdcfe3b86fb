#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "engine/animation/ClipPlayer.h"

#include <vector>

namespace Morvane::Core {

/// Tells when the clips that play on its object and below it have ended. One that repeats counts as ended after its
/// first round.
class SkeletalAnimationsFinishNotifier final : public BaseBehaviour, public IDisposable {
public:
    /// At once when nothing plays; never after the object has been disposed.
    void WaitForAnimationsFinish(Engine::Handler<> callback);

private:
    void Dispose() override { _waiting.clear(); }
    void OnUpdate() override;

    struct Playing {
        bool HasEnded() const;

        Engine::Ref<Engine::ClipPlayer> Player;
        Engine::AssetRef<Engine::Clip> Clip;
        double End; ///< of its first round
    };
    std::vector<Playing> _playing;
    std::vector<Engine::Handler<>> _waiting;
};

}
