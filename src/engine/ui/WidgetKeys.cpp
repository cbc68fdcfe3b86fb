/*
 * Turns a key press into a click at the middle of the widget on the same object. Pointers gets the
 * widget together with the screen point, so the click is tied to a place as a real one is.
 */
#include "engine/ui/WidgetKeys.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(WidgetKeys);

void WidgetKeys::Describe(TypeBuilder<WidgetKeys>& type) { type.Field("keys", &WidgetKeys::_keys); }

void WidgetKeys::OnEnabled()
{
    World::Current().GetSystem<Keyboard>().Pressed.Add(WhileEnabled(this), &WidgetKeys::OnKeyPressed);
}

void WidgetKeys::OnKeyPressed(Key key)
{
    if (std::ranges::find(_keys, key) == _keys.end())
        return;
    const auto corners = GetTransform().As<RectTransform>()->GetWorldCorners();
    // Opposite corners average to the middle, even if the widget is turned. A listed key needs a
    // RectTransform here and a Canvas among the parents.
    const auto middle = GetObject().GetInParents<Canvas>()->WorldToScreen((corners[0] + corners[2]) / 2);
    World::Current().GetSystem<Pointers>().Click(GetObject().Get<IPointerTarget>(), middle);
}

}
