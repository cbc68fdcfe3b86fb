#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/DateTime.h"
#include "engine/Routine.h"

#include <string>

namespace Morvane::Game {

/// Writes a time that runs, in no more parts than it has: days, hours, minutes or seconds lead.
class SimpleTimerPresenter : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SimpleTimerPresenter>& type);

    void UpdateText();

protected:
    virtual Engine::TimeSpan GetDisplayTime() = 0;
    /// The label beside it, if there is one.
    virtual void OnTimerTextUpdated(const std::string& text);

    void OnEnabled() override;

private:
    Engine::Routine UpdateRepeatedly();
    std::string ChooseTimeFormat(Engine::TimeSpan time) const;

    std::string _textFormat = "{0}";
    std::string _daysTimeFormat = R"(dd\:hh\:mm\:ss)";
    std::string _hoursTimeFormat = R"(hh\:mm\:ss)";
    std::string _minutesTimeFormat = R"(mm\:ss)";
    std::string _secondsTimeFormat = "ss";
    bool _combineFormats = false; ///< all parts that are not zero, each once
    float _timeoutSeconds = 1;
};

}
