#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/general/Token.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>

namespace Morvane::Core {

/// The modes enabled in one layer of the game: the board, the room, a popup. A control is unlocked when a mode asks for
/// it and none asks for a lock; one that no mode reaches is locked.
class GameControlsContext final : public Engine::Object {
public:
    explicit GameControlsContext(std::string name)
        : _name(std::move(name))
    {
    }

    const std::string& GetName() const { return _name; }
    GameControl::State GetControlState(const GameControlRef& control) const;
    bool IsModeEnabled(const GameControlsModeRef& mode) const;
    /// In the order in which they were enabled for the first time.
    std::vector<GameControlsModeRef> GetEnabledModes() const;
    /// All controls that a mode has ever reached here.
    std::vector<GameControlRef> GetControls() const;

    /// The mode stays enabled until every token for it is gone.
    Token EnableMode(const GameControlsModeRef& mode);
    /// Enables the mode before the held one goes, so that what both unlock is never locked.
    void SwitchMode(Token& held, const GameControlsModeRef& mode);
    /// For the whole life of the context.
    void EnableModeForGood(const GameControlsModeRef& mode) { ChangeMode(mode, 1); }

    /// A context in which the same modes are enabled, for its whole life.
    std::shared_ptr<GameControlsContext> DeepClone(std::string name) const;

    /// The controls still show their old states.
    Engine::Event<const GameControlsModeRef&, bool /*isEnabled*/> GameControlsModeActivityChanged;
    Engine::Event<const GameControlRef&, GameControl::State> GameControlStateChanged;

private:
    struct Votes {
        int Locked = 0;
        int Unlocked = 0;
        GameControl::State Announced = GameControl::State::Locked;

        GameControl::State GetState() const
        {
            return Locked == 0 && Unlocked > 0 ? GameControl::State::Unlocked : GameControl::State::Locked;
        }
    };

    void ChangeMode(const GameControlsModeRef& mode, int change);
    /// Counts everything before anybody hears of it, so that the counts are right whatever a listener does.
    void Vote(const GameControlsMode& mode, int change);

    std::string _name;
    Engine::OrderedMap<GameControlRef, Votes> _votes;
    Engine::OrderedMap<GameControlsModeRef, int> _modes;
};

}
