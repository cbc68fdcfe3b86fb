/*
 * Runs two tweeners, one toward the new count and one toward the count before, and writes the
 * label again at each step. Both shown numbers go into the same text, so a step of either redraws
 * the whole label. Detaching the model sets both back to 0, where the next count begins.
 */
#include "game/ui/items/CountedItemCountPresenter.h"

#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(CountedItemCountPresenter);

void CountedItemCountPresenter::Describe(Engine::TypeBuilder<CountedItemCountPresenter>& type)
{
    type.Field("_textFormat", &CountedItemCountPresenter::_textFormat)
        .Field("_presentedCountDelta", &CountedItemCountPresenter::_presentedCountDelta)
        .Field("_currentValueTweener", &CountedItemCountPresenter::_currentValueTweener)
        .Field("_previousValueTweener", &CountedItemCountPresenter::_previousValueTweener)
        .Field("_isPlusIconUsed", &CountedItemCountPresenter::_isPlusIconUsed);
}

void CountedItemCountPresenter::InitInternal() { _text = GetObject().Get<Engine::TextLabel>(); }

void CountedItemCountPresenter::UpdatePresenter(int newValue, int currentValue)
{
    if (!IsActiveAndEnabled())
        return;
    Run(_previousValueTweener, _previous, currentValue);
    // With a delta of -1, a new value of 5 is shown as 4; the previous number takes no delta.
    Run(_currentValueTweener, _current, newValue + _presentedCountDelta);
}

void CountedItemCountPresenter::Run(Core::CounterTweener& tweener, int& shown, int target)
{
    // The lambda keeps a reference to shown, so it must be a member like _current, not a local of
    // the caller.
    tweener.Start(*this, shown, target, [this, &shown](float value) {
        // The cast drops the fraction: on the way up, 2.9 still shows as 2.
        shown = int(value);
        UpdateText();
    });
}

void CountedItemCountPresenter::UpdateText()
{
    if (!IsActiveAndEnabled())
        return;
    _text->SetText(_isPlusIconUsed && _current == 0 ? "+" : Engine::FormatText(_textFormat, _current, _previous));
}

void CountedItemCountPresenter::OnModelDetaching()
{
    BaseCountedItemVariableIntPresenter::OnModelDetaching();
    // Stopped before the zeros are set, so that no later step writes over them.
    _currentValueTweener.Stop();
    _previousValueTweener.Stop();
    _current = _previous = 0;
}

}
