/*
 * Keeps a label in step with the number of quests that can be completed. The text is rewritten
 * whenever the delegate reports a new amount and each time the object is enabled.
 */
#include "game/ui/quests/PossibleQuestsToCompleteAmountPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"

namespace Morvane::Game {

REGISTER_TYPE(PossibleQuestsToCompleteAmountPresenter);

void PossibleQuestsToCompleteAmountPresenter::Describe(
    Engine::TypeBuilder<PossibleQuestsToCompleteAmountPresenter>& type)
{
    type.Field("_text", &PossibleQuestsToCompleteAmountPresenter::_text)
        .Field("_format", &PossibleQuestsToCompleteAmountPresenter::_format);
}

void PossibleQuestsToCompleteAmountPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_possibleQuests);
}

void PossibleQuestsToCompleteAmountPresenter::Init()
{
    // Only subscribes; the first text comes from OnEnabled or from the first change.
    _possibleQuests->AmountQuestsToCompleteChanged.Add(this, &PossibleQuestsToCompleteAmountPresenter::UpdateText);
}

void PossibleQuestsToCompleteAmountPresenter::UpdateText()
{
    // With the default format an amount of 3 is written as 3.
    _text->SetText(Engine::FormatText(_format, _possibleQuests->GetAmount()));
}

}
