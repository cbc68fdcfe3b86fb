/*
 * Registers the type and its two fields, which ColorElementsHolder reads to match an element with
 * an impact and to show its end.
 */
#include "match3/mechanics/blockers/ColorElementPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ColorElementPresenter);

void ColorElementPresenter::Describe(Engine::TypeBuilder<ColorElementPresenter>& type)
{
    type.Field("_impactType", &ColorElementPresenter::_impactType)
        .Field("_destroyEffect", &ColorElementPresenter::_destroyEffect);
}

}
