/*
 * Declares a bridge from buttons to the level failure handler; its operations take no arguments,
 * and its one field is filled by injection, which must come before the first press.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Match3 {

class LevelFailureHandler;

/// The choices of a player without moves, for buttons.
class LevelFailureHandlerActions final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelFailureHandlerActions>& type);

    void ShowGridHighlightView();
    void ExitOutOfMovesPopup();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<LevelFailureHandler> _levelFailureHandler;
};

}
