/*
 * Keeps one state and shows one of two marks for it. Clicks and SetOn share the same path, while
 * SetOnSilently is the part without the event.
 */
#include "engine/ui/Toggle.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/CanvasGroup.h"

namespace Morvane::Engine {

REGISTER_TYPE(Toggle);

void Toggle::Describe(TypeBuilder<Toggle>& type)
{
    type.Field("mark", &Toggle::_mark)
        .Field("offMark", &Toggle::_offMark)
        .Field("on", &Toggle::_isOn)
        .Field("interactable", &Toggle::_isInteractable)
        .Field("clicked", &Toggle::Clicked);
}

void Toggle::SetOn(bool isOn)
{
    // Setting the same state raises nothing, so a listener that sets it back to what it is cannot
    // loop.
    if (isOn == _isOn)
        return;
    SetOnSilently(isOn);
    Changed.Raise(isOn);
}

void Toggle::SetOnSilently(bool isOn)
{
    _isOn = isOn;
    if (_mark)
        _mark->SetActive(isOn);
    if (_offMark)
        _offMark->SetActive(!isOn);
}

void Toggle::OnPointerClicked(const PointerEvent&)
{
    if (!_isInteractable || !IsActiveAndEnabled() || !CanvasGroup::AllowsInteraction(GetObject()))
        return;
    // Changed comes first, then Clicked, whose listeners already find the new state.
    SetOn(!_isOn);
    Clicked.Raise();
}

}
