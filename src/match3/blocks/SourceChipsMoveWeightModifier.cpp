/*
 * Adds a configured weight to the criteria of chips handed to it and remembers which ones it
 * touched, so that RevertAll can take the same amount off again.
 */
#include "match3/blocks/SourceChipsMoveWeightModifier.h"

#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/rules/weights/DefaultChipMoveWeightCriterion.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(SourceChipsMoveWeightModifier);

void SourceChipsMoveWeightModifier::Describe(Engine::TypeBuilder<SourceChipsMoveWeightModifier>& type)
{
    type.Field("_additionalWeight", &SourceChipsMoveWeightModifier::_additionalWeight)
        .Operation("ApplyAdditionalWeight", &SourceChipsMoveWeightModifier::ApplyAdditionalWeight)
        .Operation("RevertAll", &SourceChipsMoveWeightModifier::RevertAll);
}

void SourceChipsMoveWeightModifier::ApplyAdditionalWeight(Engine::Ref<ChipComponent> chip)
{
    const auto criterion = chip ? chip->GetObject().Get<DefaultChipMoveWeightCriterion>() : nullptr;
    // A second addition would not be undone: with weight 2 it would add 4, and RevertAll would
    // take off 2.
    if (!criterion || std::ranges::find(_touchedCriteria, criterion) != _touchedCriteria.end())
        return;
    criterion->AdditionalWeight += _additionalWeight;
    _touchedCriteria.push_back(criterion);
}

void SourceChipsMoveWeightModifier::RevertAll()
{
    // The list is emptied first, so calling again subtracts nothing. Criteria gone meanwhile are
    // skipped.
    for (const auto& criterion : std::exchange(_touchedCriteria, {}))
        if (criterion)
            criterion->AdditionalWeight -= _additionalWeight;
}

}
