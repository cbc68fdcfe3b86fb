/*
 * Polls a time and writes it as text, in a format that depends on its size. UpdateRepeatedly
 * compares, UpdateText formats, and OnTimerTextUpdated puts the result into a label if the object
 * has one.
 */
#include "game/ui/values/SimpleTimerPresenter.h"

#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

#include <utility>

namespace Morvane::Game {

void SimpleTimerPresenter::Describe(Engine::TypeBuilder<SimpleTimerPresenter>& type)
{
    type.Field("_textFormat", &SimpleTimerPresenter::_textFormat)
        .Field("_daysTimeFormat", &SimpleTimerPresenter::_daysTimeFormat)
        .Field("_hoursTimeFormat", &SimpleTimerPresenter::_hoursTimeFormat)
        .Field("_minutesTimeFormat", &SimpleTimerPresenter::_minutesTimeFormat)
        .Field("_secondsTimeFormat", &SimpleTimerPresenter::_secondsTimeFormat)
        .Field("_combineFormats", &SimpleTimerPresenter::_combineFormats)
        .Field("_timeoutSeconds", &SimpleTimerPresenter::_timeoutSeconds);
}

// The loop ends by itself once the component is off, so each enabling has to start it again.
void SimpleTimerPresenter::OnEnabled() { Start(UpdateRepeatedly()); }

Engine::Routine SimpleTimerPresenter::UpdateRepeatedly()
{
    Engine::TimeSpan shown;
    while (IsActiveAndEnabled()) {
        // The exchange stores the new time and yields the previous one, so the text is rebuilt
        // only after a change, however short the polling interval.
        if (const auto time = GetDisplayTime(); std::exchange(shown, time) != time)
            UpdateText();
        co_await Engine::Seconds(_timeoutSeconds);
    }
}

void SimpleTimerPresenter::UpdateText()
{
    const auto time = GetDisplayTime();
    OnTimerTextUpdated(Engine::FormatText(_textFormat, Engine::FormatValue(time).ToText(ChooseTimeFormat(time))));
}

void SimpleTimerPresenter::OnTimerTextUpdated(const std::string& text)
{
    if (const auto label = GetObject().Get<Engine::TextLabel>())
        label->SetText(text);
}

// For 1 day, 0 hours and 5 minutes, combining joins the days and minutes formats; otherwise the
// days format alone is returned, as the largest part that is not zero.
std::string SimpleTimerPresenter::ChooseTimeFormat(Engine::TimeSpan time) const
{
    const std::pair<int, const std::string&> parts[] { { time.GetDays(), _daysTimeFormat },
        { time.GetHours(), _hoursTimeFormat }, { time.GetMinutes(), _minutesTimeFormat },
        { time.GetSeconds(), _secondsTimeFormat } };
    std::string combined;
    for (const auto& [count, format] : parts) {
        if (count < 1)
            continue;
        if (!_combineFormats)
            return format;
        // A format already contained in the result is not added again, so parts that share one
        // format show it once.
        if (combined.find(format) == std::string::npos)
            combined += format;
    }
    // With combining off, this is reached when no part is at least one, so a time that has run out
    // still shows its seconds.
    return _combineFormats ? combined : _secondsTimeFormat;
}

}
