/*
 * Adds a gradient to the tweener base and turns a normalized time into a colour for one renderer.
 */
#pragma once

#include "core/presentation/animation/ColorGradient.h"
#include "core/presentation/animation/SimpleAnimationTweener.h"
#include "engine/graphics/Renderer.h"

namespace Morvane::Core {

/// Recolours pictures and texts while an animation plays.
class SimpleAnimationColorTweener final : public SimpleAnimationTweener<Engine::Renderer> {
public:
    static void Describe(Engine::TypeBuilder<SimpleAnimationColorTweener>& type);

private:
    // Keeps no state between calls: the colour depends on the time alone.
    void ApplyTweening(Engine::Renderer& target, float normalizedTime) override;

    ColorGradient _gradient;
};

}
