/*
 * Hides a layout's jumps by holding the view back at its old place and tweening it to the new one.
 * The rectangle notifier starts each glide, and ShowOnWay records what is visible, so a change in
 * mid-glide goes on from there.
 */
#include "core/blocks/movement/LayoutTweeningElement.h"

#include "core/presentation/movement/LayoutTweeningNotifier.h"
#include "core/util/SceneObjectUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/RectTransform.h"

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
    SceneObjectUtils::GetOrAddComponent<LayoutTweeningNotifier>(GetObject())
        .RectangleChanged.Add(WhileEnabled(this), &LayoutTweeningElement::OnRectangleChanged);
}

void LayoutTweeningElement::OnDisabled()
{
    _gliding.Cancel();
    _view->SetAnchoredPosition({});
    // Forgetting the place makes the first change after enabling show at once instead of gliding
    // in from an old spot.
    _shown.reset();
}

void LayoutTweeningElement::OnRectangleChanged()
{
    _gliding.Cancel();
    if (!_shown)
        return ShowOnWay(1);
    _from = *_shown;
    // The object has already moved and taken the view along; this puts the view back before the
    // tween's first step.
    ShowOnWay(0);
    _gliding = Engine::Tweens::Change(*this, 0.f, 1.f, _easingDuration, { this, &LayoutTweeningElement::ShowOnWay })
                   .SetEasing(_easing);
}

void LayoutTweeningElement::ShowOnWay(float part)
{
    const RectTransformData target(*GetObject().Get<Engine::RectTransform>());
    _shown = Lerp(_from, target, part);
    // The view moves with its object, so it needs only the difference: from -100 to -200, halfway
    // is -150, which gives 50.
    _view->SetAnchoredPosition(_shown->AnchoredPosition - target.AnchoredPosition);
    _view->SetSize(_shown->Size);
}

}
