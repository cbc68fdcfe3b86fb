#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/widgets/RectTransformData.h"
#include "engine/Easing.h"
#include "engine/animation/Tween.h"

#include <optional>

namespace Morvane::Core {

/// Lets what its object shows glide and grow after it, where the layout of a list moves and resizes it at once: rows
/// close up softly when one of them goes.
class LayoutTweeningElement final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LayoutTweeningElement>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void OnRectangleChanged();
    /// The part of the way from where the view was to where its object is.
    void ShowOnWay(float part);

    Engine::Ref<Engine::RectTransform> _view; ///< below the object, and as large
    Engine::Easing _easing = Engine::Easing::Kind::InOutQuad;
    float _easingDuration = 0.3f;

    RectTransformData _from;
    std::optional<RectTransformData> _shown; ///< as if the view lay beside its object; none before the first place
    Engine::Tween _gliding;
};

}
