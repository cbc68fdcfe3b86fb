#pragma once

#include "core/presentation/symbols/AnimatedSymbolController.h"

#include <string>

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Core {

/// Lets a symbol come, stay and go by clips of the player beside it.
class AnimatedSymbolAnimationController final : public AnimatedSymbolController {
public:
    static void Describe(Engine::TypeBuilder<AnimatedSymbolAnimationController>& type);

    /// 0 without a clip.
    float GetShowDuration() const override { return GetLength(_showAnimation); }
    float GetHideDuration() const override { return GetLength(_hideAnimation); }
    void Show() override;
    void Hide() override;

private:
    Engine::Ref<Engine::ClipPlayer> GetPlayer() const;
    float GetLength(const std::string& clip) const;

    std::string _showAnimation = "show";
    std::string _idleAnimation = "idle";
    std::string _hideAnimation = "hide";
};

}
