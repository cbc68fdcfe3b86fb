#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Core {

class FrameRateController;

/// Shows how many frames the game draws in a second, once a developer has switched it on.
class FPSCounter final : public BaseBehaviour, public IInitable, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<FPSCounter>& type);

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

private:
    void OnStart() override { _timeLeft = _updateInterval; }
    void OnUpdate() override;
    void DrawSwitcher(Engine::DebugPage& page);

    CheatPanel::Category _category;
    float _updateInterval = 0.1f; ///< seconds
    std::string _format = "{0:F1} FPS ({1:F1} ms)"; ///< {2} is the rate that the game aims at
    Engine::Ref<Engine::TextLabel> _text;

    Engine::Ref<CheatPanel> _cheatPanel;
    Engine::Ref<FrameRateController> _frameRateController;
    float _seconds = 0;
    int _frameCount = 0;
    float _timeLeft = 0;
};

}
