/*
 * Measures frames by keeping one current part to which all passing time is credited. Spans call
 * Switch to enter a part and to return to the one around it, and EndFrame closes the sums, writes
 * a row and starts anew. Close sums up the rows written. All of this shares one record without a
 * lock, so the calls belong on one thread.
 */
#include "engine/graphics/FrameTimes.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Log.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <ctime>
#include <fstream>
#include <numeric>
#include <utility>
#include <vector>

namespace Morvane::Engine {

namespace {

    constexpr double AsLongAsOneLasts = 1 / 60.;

    struct Record {
        std::ofstream File;
        FrameTimes::Part Part = FrameTimes::Part::Input;
        double PartBegan = 0; ///< in seconds, like all times here
        double ProcessorBefore = 0;
        // Indexed by the value of Part, so it needs a place for each of them, and the table's
        // columns follow the same order.
        std::array<double, 8> Parts {}; ///< of the frame that goes on
        std::vector<double> Frames;
    };

    Record record;

    /// Of all threads, also those that draw in place of a graphics card. Other programs don't change it much.
    double GetProcessorTime()
    {
        timespec time {};
        clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
        return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
    }

}

void FrameTimes::Open(const std::filesystem::path& file)
{
    record.File.open(file);
    if (!record.File)
        throw IOError("Cannot write " + file.string());
    record.File << "second,frame,processor,input,loading,game,triangles,pictures,painting,showing,changed\n";
    // Both starting points are taken now, so that the first frame doesn't count what came before.
    record.PartBegan = Clock::GetRealTime();
    record.ProcessorBefore = GetProcessorTime();
    _isOpen = true;
}

FrameTimes::Part FrameTimes::Switch(Part part)
{
    const double now = Clock::GetRealTime();
    // The time since the last switch goes to the part that ends, and the same moment begins the
    // next one, so no time is lost between them.
    record.Parts[size_t(record.Part)] += now - std::exchange(record.PartBegan, now);
    return std::exchange(record.Part, part);
}

void FrameTimes::EndFrame(const std::string& changed)
{
    if (!_isOpen)
        return;
    // Switching to the same part only credits it with the time up to now, even inside an open
    // span.
    Switch(record.Part);
    const auto parts = std::exchange(record.Parts, {});
    const double processor = GetProcessorTime();
    // The starting point moves on before a frame can be left out below, so the next row doesn't
    // include its processor time.
    const double used = processor - std::exchange(record.ProcessorBefore, processor);
    // The first part is Waiting and is left out: 5 ms of work and 11 ms of waiting make a frame of
    // 5 ms.
    const double frame = std::accumulate(parts.begin() + 1, parts.end(), 0.0);
    if (changed.empty() && frame < AsLongAsOneLasts)
        return;
    record.Frames.push_back(frame);
    record.File << fmt::format("{:.3f},{:.1f},{:.1f}", record.PartBegan, frame * 1000, used * 1000);
    for (size_t part = 1; part < parts.size(); ++part)
        record.File << fmt::format(",{:.1f}", parts[part] * 1000);
    record.File << ',' << changed << std::endl; // readable while the game runs
}

void FrameTimes::Close()
{
    if (!std::exchange(_isOpen, false) || record.Frames.empty())
        return;
    record.File.close();
    auto& frames = record.Frames;
    std::ranges::sort(frames);
    const auto countAbove = [&](double seconds) { return frames.end() - std::ranges::upper_bound(frames, seconds); };
    // Of 200 sorted frames these are numbers 100 and 198, counted from 0. A frame above 33.3 ms is
    // counted among those above 16.7 ms too.
    Log::Information(fmt::format("{} frames: half of them within {:.1f} ms, 99 % within {:.1f} ms, the longest in "
                                 "{:.1f} ms. {} took more than 16.7 ms, {} more than 33.3 ms.",
        frames.size(), frames[frames.size() / 2] * 1000, frames[frames.size() * 99 / 100] * 1000, frames.back() * 1000,
        countAbove(AsLongAsOneLasts), countAbove(2 * AsLongAsOneLasts)));
}

}
