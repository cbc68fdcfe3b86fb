#pragma once

#include "player/PlayerStep.h"
#include "player/Sight.h"

#include <map>
#include <optional>
#include <random>
#include <string>

namespace Morvane {

/// Chooses what happens next. It looks at the screen, follows hints, and now and then does whatever comes to its mind.
class TirelessPlayer {
public:
    explicit TirelessPlayer(uint32_t seed)
        : _random(seed)
    {
    }

    PlayerStep Choose();
    /// What the last step was aimed at, for whoever reads the steps.
    const std::string& GetAim() const { return _aim; }
    /// A careful player only does what leads on.
    void SetCareful(bool isCareful);

private:
    int Draw(int limit) { return int(_random() % uint32_t(limit)); }
    int Draw(int from, int to) { return from + Draw(to - from + 1); }
    bool Happens(int percent) { return Draw(100) < percent; }
    Engine::Vector2Int DrawPoint();
    Engine::Vector2Int DrawPointNear(Engine::Vector2 center, Engine::Vector2 size);
    int DrawPause();

    PlayerStep ChooseInGame();
    std::optional<PlayerStep> Move();
    std::optional<PlayerStep> FollowHand();
    std::optional<PlayerStep> UseTool();
    std::optional<PlayerStep> TouchThing();
    PlayerStep Tap(Engine::Vector2Int point);
    PlayerStep TapTwice(Engine::Vector2Int point);
    PlayerStep Swipe(Engine::Vector2Int from, Engine::Vector2Int to);
    PlayerStep Rub(Engine::Vector2Int from);
    PlayerStep Disturb();
    PlayerStep Help();
    PlayerStep Leave();

    std::mt19937 _random;
    const bool _isPoor = Happens(50); ///< gets nothing for free, and so sees what the game does then
    std::string _aim;
    std::map<std::string, int> _touched; ///< how often, by name
    std::optional<Engine::Vector2> _hand; ///< where it was when he began to watch it
    std::optional<PlayerStep> _secondTap;
    std::optional<PlayerStep::Kind> _comesBack; ///< the focus or the window, which he has just left
    bool _isCareful = false;
    bool _isWaiting = false; ///< something loads or fades, and a game that ends now has much to let go of
    int _liftedFinger = 0; ///< the next one that he takes off the screen, so that it holds nothing
    int _phase = 0; ///< steps until its mood changes
    bool _isWild = false;
    bool _isImpatient = false; ///< begins the next thing while the last one goes on
};

}
