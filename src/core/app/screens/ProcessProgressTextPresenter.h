#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class Slider;
}

namespace Morvane::Core {

/// Writes how full a bar is into the label beside it, in percent.
class ProcessProgressTextPresenter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ProcessProgressTextPresenter>& type);

private:
    void OnWake() override;
    void Show();

    Engine::Ref<Engine::Slider> _slider;
    std::string _progressTextFormat = "{0}%";
};

}
