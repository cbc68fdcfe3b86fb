#include "game/ui/quests/QuestActivityConditions.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"
#include "game/progression/quests/QuestManager.h"

namespace Morvane::Game {

REGISTER_TYPE(NoActiveQuestsActivityCondition);
REGISTER_TYPE(HasPossibleQuestsToCompleteCondition);

void NoActiveQuestsActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    _questManager = container.Resolve<QuestManager>();
}

bool NoActiveQuestsActivityCondition::ShouldBeActive() const { return !_questManager->HasActiveOrPendingQuests(); }

void HasPossibleQuestsToCompleteCondition::InjectDependencies(Core::DependencyContainer& container)
{
    _possibleQuests = container.Resolve<HasPossibleQuestsToCompleteDelegate>();
}

void HasPossibleQuestsToCompleteCondition::Init()
{
    _possibleQuests->PossibleQuestsToCompleteChanged.Add(this, &HasPossibleQuestsToCompleteCondition::OnChanged);
}

void HasPossibleQuestsToCompleteCondition::Dispose()
{
    if (_possibleQuests)
        _possibleQuests->PossibleQuestsToCompleteChanged.Remove(this, &HasPossibleQuestsToCompleteCondition::OnChanged);
}

bool HasPossibleQuestsToCompleteCondition::ShouldBeActive() const
{
    return _possibleQuests->HasPossibleQuestsToComplete();
}

}
