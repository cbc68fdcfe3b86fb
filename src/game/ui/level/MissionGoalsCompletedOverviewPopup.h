#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Engine {
class TapGesture;
}

namespace Morvane::Game {

/// Shows for a moment that all goals are reached. A tap lets it go at once.
class MissionGoalsCompletedOverviewPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<MissionGoalsCompletedOverviewPopup>& type);

private:
    void OnWake() override;
    void Skip();

    Engine::Ref<Engine::TapGesture> _tapSkip;
};

}
