#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Core {

/// Opens the web pages that the links of its label name.
class Hyperlink final : public BaseBehaviour, public Engine::IPointerTarget {
private:
    void OnWake() override;
    void OnPointerClicked(const Engine::PointerEvent& event) override;
};

}
