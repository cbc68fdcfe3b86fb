/*
 * Declares an activity condition that reads the state of one control from the default context
 * whenever it is asked. It keeps no copy of the answer, and its change event is a hint to ask
 * again.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsContext.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"

namespace Morvane::Core {

/// While the scene itself unlocks a game control, whatever popups lie over it.
class DefaultContextActivityCondition final : public BaseBehaviour,
                                              public IActivityCondition,
                                              public IInjectable,
                                              public IInitable {
public:
    static void Describe(Engine::TypeBuilder<DefaultContextActivityCondition>& type);

    bool ShouldBeActive() const override
    {
        // Any state other than Unlocked counts as inactive. The context must be injected before
        // the first call.
        return _context->GetControlState(_gameControl) == GameControl::State::Unlocked;
    }

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

    void OnStateChanged(const GameControlRef& control);

    GameControlRef _gameControl;

    // Set at injection, and shared by the query and the subscription.
    Engine::Ref<GameControlsContext> _context;
};

}
