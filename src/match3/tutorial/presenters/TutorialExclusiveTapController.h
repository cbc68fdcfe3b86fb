#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

namespace Morvane::Engine {
class TapGesture;
}

namespace Morvane::Match3 {

/// Taps that belong to the tutorial alone, for steps that allow nothing else.
class TutorialExclusiveTapController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TutorialExclusiveTapController>& type);

    /// To be named to an input lock.
    Engine::Ref<Engine::Component> GetInputTarget() const;

    Engine::Event<> OnTapped;

private:
    void OnEnabled() override;
    void OnGestureTapped() { OnTapped.Raise(); }

    Engine::Ref<Engine::TapGesture> _gesture;
};

}
