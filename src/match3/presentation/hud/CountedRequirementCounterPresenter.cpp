/*
 * Writes the required count of a goal into a label when the view is initialized.
 */
#include "match3/presentation/hud/CountedRequirementCounterPresenter.h"

#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/requirements/CountedRequirement.h"

namespace Morvane::Match3 {

REGISTER_TYPE(CountedRequirementCounterPresenter);

void CountedRequirementCounterPresenter::Describe(Engine::TypeBuilder<CountedRequirementCounterPresenter>& type)
{
    type.Field("_format", &CountedRequirementCounterPresenter::_format)
        .Field("_counterText", &CountedRequirementCounterPresenter::_counterText);
}

void CountedRequirementCounterPresenter::Initialize(Requirement& requirement)
{
    // The cast is to a reference, so a requirement without a count throws std::bad_cast here. Use
    // this presenter only on views of counted goals.
    const int count = dynamic_cast<CountedRequirement&>(requirement).GetRequiredCount();
    _counterText->SetText(Engine::FormatText(_format, count));
}

}
