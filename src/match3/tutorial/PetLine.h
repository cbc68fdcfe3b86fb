#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

/// Something that the pet says beside the board, for a few seconds. It stops with the player's next touch, which does
/// all that it does else.
class PetLine : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetLine>& type);

protected:
    void Tell(const std::string& text);
    void OnDisabled() override { StopListening(); }

private:
    Engine::Routine EndLater();
    void OnPressed();
    void End();
    void StopListening();

    Engine::Ref<Core::SimpleAnimation> _animation;
    Engine::Ref<Engine::TextLabel> _label;
    float _seconds = 4;

    Engine::RoutineHandle _ending;
};

}
