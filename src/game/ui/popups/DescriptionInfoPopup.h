#pragma once

#include "core/presentation/popups/Popup.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Game {

/// Explains something step by step. A tap shows all of it, the next one goes on.
class DescriptionInfoPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<DescriptionInfoPopup>& type);

    void TapToContinue();

private:
    void OnShown() override;
    Engine::Routine OnHidingRoutine() override;

    Engine::Routine PlayAnimation();

    Engine::Ref<Engine::ClipPlayer> _infoPopupAnimation;
    Engine::AssetRef<Engine::Clip> _showClip;
    Engine::AssetRef<Engine::Clip> _idleClip;
    Engine::WiredEvent<> _customCloseAction; ///< instead of closing the popup

    Engine::RoutineHandle _animation;
};

}
