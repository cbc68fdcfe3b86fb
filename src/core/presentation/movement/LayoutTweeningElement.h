#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Easing.h"
#include "engine/Event.h"
#include "engine/animation/Tween.h"

#include <optional>

namespace Morvane::Engine {
class RectTransform;
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Lets what its object shows glide after it, where the layout of a list moves it at once: rows close up softly when
/// one of them goes.
class LayoutTweeningElement final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<LayoutTweeningElement>& type);

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLaidOut();

    Engine::Ref<Engine::RectTransform> _view; ///< below the object, in its middle
    Engine::Easing _easing = Engine::Easing::Kind::InOutQuad;
    float _easingDuration = 0.3f;

    std::optional<Engine::Vector3> _place; ///< none before the layout has given the first one
    Engine::Subscription _laidOut;
    Engine::Tween _gliding;
};

}
