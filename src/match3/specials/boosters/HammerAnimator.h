#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

#include <string>

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// The hammer as the player sees it: only while it strikes, that is while this component is enabled.
class HammerAnimator final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<HammerAnimator>& type);

    bool IsPlaying() const;
    /// The hammer hits.
    Engine::Event<> Struck;

private:
    void OnEnabled() override;
    void OnDisabled() override { SetVisible(false); }

    void SetVisible(bool isVisible);
    /// Called by the clip.
    void OnAnimationEventOccurred(std::string name);

    Engine::Ref<Engine::ClipPlayer> _animation;
    Engine::Ref<Engine::SceneObject> _body;
    std::string _strikeAnimationEventName;
};

}
