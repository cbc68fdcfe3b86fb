#pragma once

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/ui/PointerEvent.h"

namespace Morvane::Engine {

class Image;
class RectTransform;

/// A value between two ends, shown by a bar that fills and a handle that moves; can be dragged.
class Slider final : public Component, public IPointerTarget, public IDragTarget {
public:
    static void Describe(TypeBuilder<Slider>& type);

    /// Also when code has set it.
    Event<float> Changed;

    float GetValue() const { return _value; }
    void SetValue(float value);
    void SetMinimum(float minimum);
    void SetMaximum(float maximum);
    /// From 0 at the left end to 1.
    float GetNormalizedValue() const;
    void SetNormalizedValue(float value) { SetValue(_minimum + (_maximum - _minimum) * value); }

    const Ref<Image>& GetFill() const { return _fill; }

    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }

    void OnFieldsChanged() override { Show(); }

private:
    void OnEnabled() override { Show(); }
    void OnPointerPressed(const PointerEvent& event) override { Follow(event); }
    void OnDragged(const PointerEvent& event) override { Follow(event); }

    void Follow(const PointerEvent& event);
    void Show();

    Ref<Image> _fill; ///< its fill amount follows the value
    Ref<RectTransform> _handle; ///< its anchors follow the value
    float _value = 0;
    float _minimum = 0;
    float _maximum = 1;
    bool _isInteractable = false;
};

}
