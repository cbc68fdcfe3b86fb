/*
 * Sets a tilemap's alpha to what a curve from content gives at the animation's normalized time.
 */
#include "match3/blocks/TilemapTweener.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TilemapTweener);

void TilemapTweener::Describe(Engine::TypeBuilder<TilemapTweener>& type)
{
    type.Base<Core::SimpleAnimationTweener<BezelTilemap>>().Field("_alpha", &TilemapTweener::_alpha);
}

void TilemapTweener::ApplyTweening(BezelTilemap& target, float normalizedTime)
{
    target.SetAlpha(_alpha.Evaluate(normalizedTime));
}

}
