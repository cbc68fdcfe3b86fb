/*
 * Declares bubbles that need no owner to remove them: being enabled starts the one routine that
 * runs their whole life.
 */
#pragma once

#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/util/SelfDisposing.h"
#include "game/care/wash/BubbleShapes.h"

namespace Morvane::Game {

/// Bubbles that burst after a while.
class AutoDestroyableAttachedBubbles final : public Core::SelfDisposing {
public:
    static void Describe(Engine::TypeBuilder<AutoDestroyableAttachedBubbles>& type);

private:
    void OnEnabled() override { Start(Live()); }

    Engine::Routine Live();

    // In seconds, counted from enabling to the start of the hiding, so the animation's length
    // comes on top.
    float _destroyDelay = 0.5f;
    Engine::Ref<Core::SimpleAnimation> _simpleAnimation;
    Engine::Ref<Core::AudioSystemPlayer> _hideSound;
    BubbleShapes _bubbles;
};

}
