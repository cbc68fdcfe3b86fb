#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Match3 {

/// One of the coloured things in a ColorElementsHolder.
class ColorElementPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ColorElementPresenter>& type);

    /// Takes this element by its colour.
    const ImpactTypeRef& GetImpactType() const { return _impactType; }
    const Engine::Ref<Engine::SceneObject>& GetDestroyEffect() const { return _destroyEffect; }

private:
    ImpactTypeRef _impactType;
    Engine::Ref<Engine::SceneObject> _destroyEffect;
};

}
