/*
 * Joins the pointer interface to a sound player that is set through Describe.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Core {

class AudioSystemPlayer;

/// Plays a sound when its object is clicked.
class OnClickSoundPlayer final : public BaseBehaviour, public Engine::IPointerTarget {
public:
    static void Describe(Engine::TypeBuilder<OnClickSoundPlayer>& type);

private:
    void OnPointerClicked(const Engine::PointerEvent&) override;

    // Must be set before the first click, because the handler uses it directly.
    Engine::Ref<AudioSystemPlayer> _soundPlayer;
};

}
