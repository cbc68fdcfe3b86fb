#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/levels/LevelReference.h"
#include "match3/tutorial/PetLine.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Match3 {

class ILevelCompletionRule;
class LevelCompleteChecker;
class Match;
class MatchSystem;

/// What the pet says about a special chip that comes about by chance, before the lesson that teaches them.
class SpecialChipNews final : public PetLine, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SpecialChipNews>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnMatchConsumed(const Match& match);

    LevelReference _levelBeforeLesson;
    std::string _textId;

    Engine::Ref<Core::LocalizationSystem> _localization;
    Engine::Ref<ILevelCompletionRule> _completionRule;
    Engine::Ref<LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<MatchSystem> _matchSystem;
};

}
