/*
 * Asks the next chip whether it takes a kind, and remembers kinds that the chips inside then take
 * unasked.
 */
#include "match3/board/impact/ImpactForecast.h"

#include "match3/board/chip/ChipStatusController.h"

namespace Morvane::Match3 {

bool ImpactForecast::IsTaken(const ImpactType& type)
{
    if (std::ranges::find(_takenAround, &type) != _takenAround.end())
        return true;
    if (!_chip->GetStatus().CanBeImpacted(type))
        return false;
    if (_chip->GetContainer())
        _takenAround.push_back(&type);
    return true;
}

}
