#include "engine/platform/MemoryPressure.h"

#include <fstream>

namespace Morvane::Engine {

namespace {

    constexpr double SecondsBetweenLooks = 5;
    constexpr double HighestPercentage = 10; ///< of the last ten seconds in which some program had to wait

}

void MemoryPressure::OnArrivals()
{
    if (_file.empty() || Clock::GetTime() < _nextLook)
        return;
    _nextLook = Clock::GetTime() + SecondsBetweenLooks;
    if (IsHigh())
        World::Current().WarnLowMemory();
}

/// The first line: "some avg10=0.00 avg60=0.00 avg300=0.00 total=0".
bool MemoryPressure::IsHigh() const
{
    std::ifstream file(_file);
    double percentage = 0;
    file.ignore(std::numeric_limits<std::streamsize>::max(), '=') >> percentage;
    return percentage >= HighestPercentage;
}

}
