#pragma once

#include "core/app/controls/GameControl.h"

#include <vector>

namespace Morvane::Core {

/// What a mode asks for one control.
struct GameControlVote {
    static void Describe(Engine::TypeBuilder<GameControlVote>& type);

    GameControlRef Control;
    GameControl::State State = GameControl::State::Locked;
};

class GameControlsMode;
using GameControlsModeRef = Engine::AssetRef<GameControlsMode>;

/// A set of controls that a part of the game locks or unlocks together.
class GameControlsMode : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<GameControlsMode>& type);

    /// Must stay the same as long as the mode is enabled somewhere.
    virtual std::vector<GameControlVote> GetVotes() const { return _controls; }

protected:
    std::vector<GameControlVote> _controls;
};

/// Another mode with changes: it says nothing of its own controls and all that is below them.
class GameControlsModeOverride final : public GameControlsMode {
public:
    static void Describe(Engine::TypeBuilder<GameControlsModeOverride>& type);
    static Engine::AssetRef<GameControlsModeOverride> Create(
        GameControlsModeRef overridingMode, std::vector<GameControlVote> controls);

    std::vector<GameControlVote> GetVotes() const override;

private:
    GameControlsModeRef _overridingMode;
};

}
