#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Routine.h"

namespace Morvane::Game {

/// Blends from one view of the home to the next: what changes, changes behind a curtain.
class RoomsTransitionCameraController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RoomsTransitionCameraController>& type);

    /// Ends when nothing can be seen any more.
    Engine::Routine Cover() { return _curtain->PlayToEnd(Core::SimpleAnimationType::Show); }
    Engine::Routine Uncover() { return _curtain->PlayToEnd(Core::SimpleAnimationType::Hide); }

private:
    Engine::Ref<Core::SimpleAnimation> _curtain;
};

}
