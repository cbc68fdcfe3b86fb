#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Routine.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Engine {
class AudioSource;
class ClipPlayer;
}

namespace Morvane::Match3 {

class ChipComponent;
class Match3Sounds;
class SpreadingSystem;

/// On the view of the spreading kind: a new chip grows out of the one that it comes from, and the chip that it covers
/// stays to be seen until then.
class SpreadingPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<SpreadingPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { _childAttaching = {}; }
    void OnEnabled() override;
    void OnDisabled() override;

    void OnSpreading(ChipComponent& spreading, ChipComponent& spreader, ChipComponent& covered);
    void OnChildAttaching(Core::Hold& attached);
    Engine::Routine Grow();
    void ShowView();

    Engine::Ref<Engine::SceneObject> _view; ///< of the grown chip
    Engine::Ref<Engine::ClipPlayer> _spreadingAnimation; ///< drawn for a growth from above
    Engine::Ref<Engine::AudioSource> _spreadingSound;

    Engine::Ref<SpreadingSystem> _spreadingSystem;
    Engine::Ref<Match3Sounds> _sounds;
    bool _isSpreading = false;
    ViewHold _childAttaching;
};

}
