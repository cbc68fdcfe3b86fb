/*
 * The command line of the player: it repeats a stored finding, shortens one, or plays a new run,
 * in this order if several are asked for. The content is loaded before any of them. The exit code
 * is 0 for no faults, 1 for some and 2 if an exception ended it; shortening gives 0 whenever it
 * gets through.
 */
#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "player/PlayerRun.h"

#include <fmt/core.h>

#include <cstdlib>
#include <fstream>
#include <string>

namespace Morvane {

namespace {

    struct Options {
        uint32_t Seed = 1;
        // This and the largest possible number of steps amount to no limit.
        double Minutes = 1e9;
        size_t Steps = size_t(-1);
        std::string Findings = "build/findings";
        std::string Album;
        std::string Repeat;
        std::string Shorten;
    };

    Options ReadOptions(int count, char** arguments)
    {
        Options options;
        // Names and values come in pairs, so a name takes whatever follows it. A number that is
        // absent or can't be read throws, and main turns that into a 2.
        for (int i = 1; i < count; i += 2) {
            const std::string name = arguments[i];
            const std::string value = i + 1 < count ? arguments[i + 1] : "";
            if (name == "--seed")
                options.Seed = uint32_t(std::stoul(value));
            else if (name == "--minutes")
                options.Minutes = std::stod(value);
            else if (name == "--steps")
                options.Steps = std::stoul(value);
            else if (name == "--findings")
                options.Findings = value;
            else if (name == "--album")
                options.Album = value;
            else if (name == "--repeat")
                options.Repeat = value;
            else if (name == "--shorten")
                options.Shorten = value;
            else
                throw Engine::ArgumentError("'" + name + "' is no option");
        }
        return options;
    }

    int Repeat(const std::string& folder)
    {
        std::ofstream log(folder + "/log.txt");
        // Each entry is flushed at once, so the log is complete up to the last one even if the
        // process dies on the way.
        Engine::Log::SetSink([&log](const Engine::LogEntry& entry) { log << entry.Text << std::endl; });
        const auto faults = Finding::Read(folder).Repeat(folder + "/end.png");
        for (const auto& fault : faults)
            fmt::print("{}\n", fault);
        return faults.empty() ? 0 : 1;
    }

    int Shorten(const std::string& folder)
    {
        auto finding = Finding::Read(folder);
        // The result goes beside the original: "findings/3" becomes "findings/3-short".
        finding.Shorten(folder + "-short");
        for (const auto& session : finding.Sessions) {
            fmt::print("Session\n");
            for (const auto& step : session.Steps)
                fmt::print("    {}\n", step);
        }
        return 0;
    }

}

}

int main(int argc, char** argv)
{
    using namespace Morvane;
    try {
        const auto options = ReadOptions(argc, argv);
        Engine::BuiltContent::Load();
        if (!options.Repeat.empty())
            return Repeat(options.Repeat);
        if (!options.Shorten.empty())
            return Shorten(options.Shorten);
        PlayerRun run(options.Seed, options.Findings, options.Album);
        // Play takes seconds: 1.5 minutes become 90.
        return run.Play(options.Minutes * 60, options.Steps) == 0 ? 0 : 1;
    } catch (const std::exception& error) {
        Engine::Log::Error(error.what());
        return 2;
    }
}
