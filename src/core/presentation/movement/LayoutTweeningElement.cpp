/*
 * Lets a view glide to the place that a layout gives its element, instead of jumping there. The
 * element itself moves at once; only the view is offset.
 */
#include "core/presentation/movement/LayoutTweeningElement.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/LayoutSystem.h"
#include "engine/ui/RectTransform.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(LayoutTweeningElement);

void LayoutTweeningElement::Describe(Engine::TypeBuilder<LayoutTweeningElement>& type)
{
    type.Field("_view", &LayoutTweeningElement::_view)
        .Field("_easing", &LayoutTweeningElement::_easing)
        .Field("_easingDuration", &LayoutTweeningElement::_easingDuration);
}

void LayoutTweeningElement::OnEnabled()
{
    _laidOut = Engine::World::Current().GetSystem<Engine::LayoutSystem>().LaidOut.Add([this] { OnLaidOut(); });
}

void LayoutTweeningElement::OnDisabled()
{
    _laidOut.End();
    _gliding.Cancel();
    _view->SetAnchoredPosition({});
    // Forgotten, so that the first layout after enabling counts as no move.
    _place.reset();
}

void LayoutTweeningElement::OnLaidOut()
{
    const auto place = GetTransform().GetLocalPosition();
    const auto before = std::exchange(_place, place).value_or(place);
    if (before == place)
        return;
    _gliding.Cancel();
    // Keeps the view where it was seen, even in the middle of a glide. From 100 to 40 the offset
    // becomes 60, which then runs down to 0.
    _view->SetAnchoredPosition(_view->GetAnchoredPosition() + before - place);
    _gliding = Engine::Tweens::MoveLocally(*_view, {}, _easingDuration).SetEasing(_easing);
}

}
