/*
 * Ties one button on the screen to one decoration. The occasion and the controls mode come from
 * its described fields, the decoration itself from a call after creation.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInjectable.h"
#include "game/rooms/decorations/DecorationIds.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Game {

class DecorationController;
class DecorationsManager;

/// Floats over a decoration; pressing it lets the player choose another look.
class DecorationIndicatorController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DecorationIndicatorController>& type);

    void SetDecoration(DecorationController& decoration);
    void Decorate();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnLateUpdate() override;

    // The decoration enables it only for the time it waits for the answer.
    Core::GameControlsModeRef _decorationMode;
    // Has to be the variable that the decoration knows as _currentDecoratingTypeIdVariable, or the
    // occasion doesn't reach it.
    Engine::AssetRef<DataVariableDecoratingType> _decoratingTypeVariable;
    Engine::AssetRef<DecoratingTypeId> _decoratingTypeId;

    Engine::Ref<DecorationsManager> _decorationsManager;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<DecorationController> _decorationController;
};

}
