#pragma once

#include <memory>
#include <vector>

namespace Morvane::Match3 {

class Impact;
class Match;
class MatchSystem;

/// A match between being found and being consumed: its chips are blocked, and its impacts wait on the cells.
class MatchProcessor {
public:
    MatchProcessor(MatchSystem& system, float duration, std::shared_ptr<Match> match);

    /// Begins anew with the match, which may be the present one.
    void SetMatch(std::shared_ptr<Match> match);
    const std::shared_ptr<Match>& GetMatch() const { return _match; }

    void Advance(float seconds);
    bool CanConsume() const { return _timer <= 0; }
    void Consume();
    void Cancel();

private:
    void BlockChips() const;
    void ReleaseChips() const;

    MatchSystem& _system;
    float _duration;
    float _timer = 0;
    std::shared_ptr<Match> _match;
    std::vector<std::shared_ptr<Impact>> _impacts;
    bool _isReporting = true; ///< until the first cancel
};

}
