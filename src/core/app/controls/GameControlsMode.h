#pragma once

#include "core/app/controls/GameControl.h"
#include "core/util/KeyValueList.h"

namespace Morvane::Core {

/// What is asked for each control.
using GameControlsMap = KeyValueList<GameControlRef, GameControl::State>;

class GameControlsMode;
using GameControlsModeRef = Engine::AssetRef<GameControlsMode>;

/// A set of controls that a part of the game locks or unlocks together.
class GameControlsMode : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<GameControlsMode>& type);

    /// Must stay the same as long as the mode is enabled somewhere.
    virtual GameControlsMap GetVotes() const { return _controls; }

protected:
    GameControlsMap _controls;
};

/// Another mode with changes: it says nothing of its own controls and all that is below them.
class GameControlsModeOverride final : public GameControlsMode {
public:
    static void Describe(Engine::TypeBuilder<GameControlsModeOverride>& type);
    static Engine::AssetRef<GameControlsModeOverride> Create(
        GameControlsModeRef overridingMode, GameControlsMap controls);

    GameControlsMap GetVotes() const override;

private:
    GameControlsModeRef _overridingMode;
};

}
