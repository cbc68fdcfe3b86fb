#include "match3/tutorial/SpecialChipNews.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/LevelCompleteChecker.h"
#include "match3/rules/matching/MatchSpecial.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SpecialChipNews);

void SpecialChipNews::Describe(Engine::TypeBuilder<SpecialChipNews>& type)
{
    type.Base<PetLine>()
        .Field("_levelBeforeLesson", &SpecialChipNews::_levelBeforeLesson)
        .Field("_textId", &SpecialChipNews::_textId);
}

void SpecialChipNews::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localization, _completionRule, _levelCompleteChecker, _matchSystem);
}

void SpecialChipNews::OnEnabled()
{
    if (!_levelCompleteChecker->IsLevelCompleted(_levelBeforeLesson))
        _matchSystem->MatchEndConsume.Add(WhileEnabled(this), &SpecialChipNews::OnMatchConsumed);
}

void SpecialChipNews::OnMatchConsumed(const Match& match)
{
    // After the last move it goes off by itself.
    if (!dynamic_cast<const MatchSpecial*>(&match) || _completionRule->GetState() != LevelCompletionState::NotCompleted)
        return;
    Tell(_localization->Localize(_textId, this));
    _matchSystem->MatchEndConsume.Remove(this, &SpecialChipNews::OnMatchConsumed);
}

}
