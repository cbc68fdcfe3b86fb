/*
 * Passes a change of stability on, first to the board if one is set, then to listeners, which thus
 * find it already told.
 */
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include "match3/board/stabilization/FieldStabilizationSystem.h"

namespace Morvane::Match3 {

void IFieldDestabilizer::TellDestabilized()
{
    if (auto* board = _board.Get())
        board->OnDestabilized(*this);
    Destabilized.Raise();
}

void IFieldDestabilizer::TellStabilized()
{
    if (auto* board = _board.Get())
        board->OnStabilized();
    Stabilized.Raise();
}

}
