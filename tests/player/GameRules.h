#pragma once

#include "player/ItemLedger.h"
#include "player/PlayedGame.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Match3 {
class MatchSystem;
}

namespace Morvane {

/// What must always hold, whatever a player does.
class GameRules {
public:
    /// What the player has, by name. It only changes while he plays.
    using Possessions = std::map<std::string, int>;
    /// 1 for whoever has won them all, so that little is left to do.
    static constexpr const char* AllLevels = "all levels";

    struct Fault {
        size_t Step; ///< after how many of them it began
        std::string Text;
    };

    /// How that fault begins.
    static constexpr std::string_view NoWayOn = "no way on";

    /// With what he had when the game ended before.
    GameRules(PlayedGame& game, Possessions before)
        : _game(game)
        , _before(std::move(before))
        , _stepped(game.Stepped.Add([this] { Watch(); }))
    {
    }

    /// What is wrong after this step.
    std::vector<Fault> Judge(const PlayerStep& step);
    /// Nothing has come of what he did for a while: he may be stuck, or did not try in earnest.
    bool IsInDoubt() const { return GetSecondsSince(_progressTime) > SecondsOfPlay; }

    /// How often something has come of what he did.
    int CountProgress() const { return _progressCount; }

    static Possessions Count();
    /// The open scenes, with the states of what is played there.
    static std::vector<std::string> ListPlaces();

private:
    static constexpr double SecondsOfPlay = 120;
    static constexpr double SecondsInEarnest = 1800;
    static constexpr double SecondsWithoutTouch = 60;
    static constexpr double SecondsOfFlight = 60;
    static constexpr double SecondsOutOfReach = 10;
    static constexpr double SecondsWithoutRest = 60;
    static constexpr double SecondsToSettle = 1; ///< for the views of chips, once the board rests

    static double GetSecondsSince(double time);
    /// After each frame.
    void Watch();
    /// One that lies in two matches of the same frame would be consumed twice.
    void WatchMatches();
    void CompareWithBefore();
    static std::string DescribePlace();
    /// Whether something comes of what he does, apart from what he buys.
    void JudgeWayOn();
    void JudgeTouch();
    /// What is dragged stays where it can be grasped, however far the finger goes.
    void JudgeReach();
    /// The counters may lag behind while coins fly, but not for long.
    void JudgeCounters();
    void JudgeMoves();
    void JudgeBoard();
    void Report(std::string fault) { _faults.push_back({ _steps, std::move(fault) }); }

    PlayedGame& _game;
    Possessions _before;
    ItemLedger _ledger;
    Engine::Subscription _stepped;
    Engine::Ref<Match3::MatchSystem> _matches; ///< of the open level
    Engine::Subscription _matched;
    std::vector<Engine::Vector2Int> _matchedCells; ///< in this frame
    std::vector<Fault> _faults;
    size_t _steps = 0;
    std::string _progress; ///< how far he was after the last step
    double _progressTime = 0; ///< when that changed
    int _progressCount = 0;
    double _touchTime = 0; ///< when there was something to touch
    double _restTime = 0; ///< when the board was at rest, or none was there; after the last step
    double _unrestTime = 0; ///< when it was not, or none was there
    std::optional<double> _reachLostTime; ///< of what is out of it now
    std::map<std::string, double> _wrongCounters; ///< since when each shows something else
    size_t _doubtStep = 0; ///< since when he has tried in earnest
};

}
