#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Vector.h"
#include "engine/ui/ILayoutElement.h"

namespace Morvane::Engine {
class RectTransform;
}

namespace Morvane::Core {

/// Asks its layout for a height that fits the width it has, or the other way round.
class LayoutElementAspectRatioFitter final : public BaseBehaviour, public Engine::ILayoutElement {
public:
    enum class AspectMode { None = 0, WidthControlsHeight = 1, HeightControlsWidth = 2 };

    static void Describe(Engine::TypeBuilder<LayoutElementAspectRatioFitter>& type);

    Engine::LayoutSize GetLayoutSize(Engine::Axis axis) const override;
    int GetLayoutPriority() const override { return 2; }

private:
    AspectMode _aspectMode = AspectMode::None;
    float _aspectRatio = 1; ///< the controlled side as a part of the other one
};

/// Scales its object with the rectangle around it.
class ParentRectSizeToScaleAdapter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ParentRectSizeToScaleAdapter>& type);

private:
    void OnUpdate() override;

    Engine::Vector2 _referenceScale { 1, 1 }; ///< in a rectangle of the reference size
    Engine::Vector2 _referenceSize;
    float _scaleFactor = 1;
};

/// Lies as another rectangle does, whenever it is switched on.
class SizeSetterFromTransform final : public BaseBehaviour, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<SizeSetterFromTransform>& type);

private:
    void Init() override { Copy(); }
    void OnEnabled() override { Copy(); }
    void Copy();

    Engine::Ref<Engine::RectTransform> _rectFrom;
};

}
