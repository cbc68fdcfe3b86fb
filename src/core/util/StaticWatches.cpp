/*
 * Keeps the started watches in one list for the whole program; Stop fixes and logs the times of
 * those with the given id and leaves them in the list.
 */
#include "core/util/StaticWatches.h"

#include "engine/Clock.h"
#include "engine/Log.h"

#include <optional>
#include <vector>

namespace Morvane::Core::StaticWatches {

namespace {

    struct Watch {
        int Id;
        std::string Message;
        double Started;
        std::optional<double> Stopped;
    };

    std::vector<Watch> watches;

}

void Start(int id, std::string message)
{
    watches.push_back({ id, std::move(message), Engine::Clock::GetRealTime(), {} });
}

void Stop(int id)
{
    for (auto& watch : watches) {
        if (watch.Id != id)
            continue;
        // Only the first stop sets the time; later ones log the same time again.
        if (!watch.Stopped)
            watch.Stopped = Engine::Clock::GetRealTime();
        const auto milliseconds = int64_t((*watch.Stopped - watch.Started) * 1000);
        Engine::Log::Error(watch.Message + "Time elapsed: " + std::to_string(milliseconds));
    }
}

}
