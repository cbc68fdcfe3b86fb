/*
 * Shows a slider's fill as a whole percentage in the text label on the same object. It subscribes
 * to the slider's change event on waking and writes the text once itself, so the label is right
 * before the first change.
 */
#include "core/app/screens/ProcessProgressTextPresenter.h"

#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/Slider.h"

#include <cmath>

namespace Morvane::Core {

REGISTER_TYPE(ProcessProgressTextPresenter);

void ProcessProgressTextPresenter::Describe(Engine::TypeBuilder<ProcessProgressTextPresenter>& type)
{
    type.Field("_slider", &ProcessProgressTextPresenter::_slider)
        .Field("_progressTextFormat", &ProcessProgressTextPresenter::_progressTextFormat);
}

void ProcessProgressTextPresenter::OnWake()
{
    _slider->Changed.Add(this, &ProcessProgressTextPresenter::Show);
    Show();
}

void ProcessProgressTextPresenter::Show()
{
    // Rounds to the nearest whole number, where a cast alone would cut: 0.126 gives 13, not 12.
    const int percent = int(std::nearbyint(_slider->GetNormalizedValue() * 100));
    GetObject().Get<Engine::TextLabel>()->SetText(Engine::FormatText(_progressTextFormat, percent));
}

}
