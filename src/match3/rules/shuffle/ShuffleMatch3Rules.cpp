/*
 * Asks a fresh probe for matches, then for player actions; only in silent mode, and when neither
 * of these calls for a shuffle, does it build a ShuffleAttempt to check the cells that must stay
 * without moves.
 */
#include "match3/rules/shuffle/ShuffleMatch3Rules.h"

#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ShuffleMatch3Rules);

bool ShuffleMatch3Rules::IsShuffleNeeded(const ShuffleAttempt::Services& board, ShuffleMode mode) const
{
    const auto probe = board.Matches.CreateProbe();
    return probe->HasMatches() || !board.Actions.HasPlayerActions(*probe) ||
        (mode == ShuffleMode::Silent && !ShuffleAttempt(board).AreNoMoveCellsValid());
}

}
