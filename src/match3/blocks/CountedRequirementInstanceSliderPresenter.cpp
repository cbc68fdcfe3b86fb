/*
 * Copies the count and the required number of a goal to a slider, if there is a slider and the
 * goal is a counted one.
 */
#include "match3/blocks/CountedRequirementInstanceSliderPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Slider.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CountedRequirementInstanceSliderPresenter);

void CountedRequirementInstanceSliderPresenter::UpdateModel()
{
    const auto slider = GetObject().Get<Engine::Slider>();
    const auto* counted = dynamic_cast<CountedRequirementInstance*>(GetSourceModel().Get());
    if (!slider || !counted)
        return;
    // The range is set before the value that belongs to it: with 3 of 12 counted, it runs from 0
    // to 12 and the value is 3.
    slider->SetMinimum(0);
    slider->SetMaximum(float(counted->GetRequiredCount()));
    slider->SetValue(float(counted->GetCounter()));
}

}
