/*
 * Fills an image by the share of a counted goal that is still open; without an image or with
 * another kind of goal it does nothing.
 */
#include "match3/blocks/CountedRequirementInstanceImageFiller.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CountedRequirementInstanceImageFiller);

void CountedRequirementInstanceImageFiller::UpdateModel()
{
    const auto image = GetObject().Get<Engine::Image>();
    const auto* counted = dynamic_cast<CountedRequirementInstance*>(GetSourceModel().Get());
    if (!image || !counted)
        return;
    const int required = counted->GetRequiredCount();
    // With 3 of 12 counted, the fill is 1 - 3/12 = 0.75. A required count of 0 gives 0 without
    // dividing.
    image->SetFillAmount(required > 0 ? 1 - float(counted->GetCounter()) / float(required) : 0);
}

}
