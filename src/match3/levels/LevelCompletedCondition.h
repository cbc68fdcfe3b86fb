/*
 * An activity condition bound to one level, which is a described field of the component. Injection
 * supplies the checker, and Init then tells listeners to ask again; no answer is stored in
 * between.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Match3 {

class LevelCompleteChecker;

/// Once the player has won a certain level. Asked anew each time a scene is opened.
class LevelCompletedCondition final : public Core::BaseBehaviour,
                                      public Core::IInjectable,
                                      public Core::IInitable,
                                      public Core::IActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<LevelCompletedCondition>& type);

    bool ShouldBeActive() const override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // Raised without comparing answers: until injection there is no checker to ask, so listeners
    // need this signal to fetch their first usable answer.
    void Init() override { ShouldBeActiveChanged.Raise(); }

    LevelReference _checkLevel;
    Engine::Ref<LevelCompleteChecker> _levelCompleteChecker;
};

}
