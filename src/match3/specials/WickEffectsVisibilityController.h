#pragma once

#include "match3/board/views/ChipViewPart.h"

#include <vector>

namespace Morvane::Match3 {

class SparkStream;

/// The burning wick of a bomb or a firework. Inside another chip it doesn't burn.
class WickEffectsVisibilityController final : public ChipViewPart {
public:
    static void Describe(Engine::TypeBuilder<WickEffectsVisibilityController>& type);

    /// What the chip does together with another one puts it out.
    void StopParticles() { Burn(false); }

private:
    void Listen(ChipComponent& chip) override;
    void OnPlaceChanged(ChipComponent& chip);
    void Burn(bool isBurning) const;

    std::vector<Engine::Ref<SparkStream>> _particleSystems;
};

}
