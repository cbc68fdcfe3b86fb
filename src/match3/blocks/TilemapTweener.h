/*
 * Declares a tweener that adds one curve and its application to the shared base.
 */
#pragma once

#include "core/presentation/animation/SimpleAnimationTweener.h"
#include "engine/Curve.h"
#include "match3/presentation/BezelTilemap.h"

namespace Morvane::Match3 {

/// Fades whole frames while an animation plays.
class TilemapTweener final : public Core::SimpleAnimationTweener<BezelTilemap> {
public:
    static void Describe(Engine::TypeBuilder<TilemapTweener>& type);

private:
    void ApplyTweening(BezelTilemap& target, float normalizedTime) override;

    // Its value is the alpha itself, not a factor on the present one.
    Engine::Curve _alpha;
};

}
