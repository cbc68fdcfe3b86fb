/*
 * Stores a fault with the saves and steps that led to it, plays it again, and cuts it down to the
 * steps it needs. Write and Read share one text layout: the fault on the first line, then a
 * "Session" line before the steps of each session. Shorten makes copies through Without and lets
 * FindFirst try them, where IsThere plays each with Repeat and compares the kinds of fault.
 */
#include "player/Finding.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "support/TemporaryFolder.h"

#include <algorithm>
#include <fstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace Morvane {

namespace {

    /// For a player who looks for a way on.
    constexpr size_t StepsToFindWay = 3000;

}

// A run of digits becomes a single '#', so "at 3, 12" and "at 10, 4" both give "at #, #".
std::string Finding::GetKind(const std::string& fault)
{
    std::string kind;
    for (const char character : fault)
        if (!std::isdigit(character))
            kind += character;
        else if (kind.empty() || kind.back() != '#')
            kind += '#';
    return kind;
}

void Finding::CopySaves(const std::filesystem::path& source, const std::filesystem::path& target)
{
    // Files left from an earlier copy would mix with the new saves. The source must therefore not
    // be the target or lie in it.
    std::filesystem::remove_all(target);
    std::filesystem::create_directories(target);
    std::filesystem::copy(source, target, std::filesystem::copy_options::recursive);
}

void Finding::Write(const std::filesystem::path& folder) const
{
    CopySaves(Saves, folder / "saves");
    std::ofstream file(folder / "steps.txt");
    file << Fault << '\n';
    for (const Session& session : Sessions) {
        file << "Session " << session.Seed << ' ' << session.Began.GetTicks() << ' ' << session.HasPacks << '\n';
        for (const auto& step : session.Steps)
            file << step << '\n';
    }
}

Finding Finding::Read(const std::filesystem::path& folder)
{
    Finding finding { folder / "saves", {}, {} };
    std::ifstream file(folder / "steps.txt");
    if (!std::getline(file, finding.Fault))
        throw Engine::FileNotFoundError("there is no finding in " + folder.string());
    for (std::string line; std::getline(file, line);) {
        if (line.starts_with("Session ")) {
            Session& session = finding.Sessions.emplace_back();
            int64_t ticks = 0;
            int hasPacks = 1;
            std::sscanf(line.c_str(), "Session %u %ld %d", &session.Seed, &ticks, &hasPacks);
            session.HasPacks = hasPacks != 0;
            session.Began = Engine::DateTime(ticks, Engine::DateTimeKind::Utc);
        } else
            finding.Sessions.back().Steps.push_back(line);
    }
    return finding;
}

std::vector<std::string> Finding::Repeat(const std::string& picture) const
{
    const TemporaryFolder folder;
    CopySaves(Saves, folder.Path);
    GameRules::Possessions has;
    std::vector<std::string> faults;
    // The sessions share one folder and hand on their possessions, so a later one begins with what
    // the one before it left.
    for (size_t i = 0; i < Sessions.size(); ++i) {
        Session session = Sessions[i];
        const bool isLast = i + 1 == Sessions.size();
        session.IsRepeated = true;
        if (isLast)
            session.Picture = picture;
        // Whether there is a way on shows only when somebody looks for it.
        session.Play(folder.Path, has,
            session.Steps.size() + (isLast && Fault.starts_with(GameRules::NoWayOn) ? StepsToFindWay : 0));
        has = session.Possessions;
        for (const auto& fault : session.Faults)
            faults.push_back(fault.Text);
    }
    return faults;
}

bool Finding::IsThere() const
{
    const auto faults = Repeat();
    return std::ranges::any_of(faults, [this](const auto& fault) { return GetKind(fault) == GetKind(Fault); });
}

Finding Finding::Without(size_t session, size_t first, size_t count) const
{
    Finding shorter = *this;
    auto& steps = shorter.Sessions[session].Steps;
    const auto begin = steps.begin() + std::ptrdiff_t(first);
    steps.erase(begin, begin + std::ptrdiff_t(count));
    return shorter;
}

std::optional<size_t> Finding::FindFirst(const std::vector<Finding>& attempts)
{
    std::vector<pid_t> trials;
    // Each child plays in a process of its own, so one that is killed by a signal just counts as
    // an attempt without the fault.
    for (const Finding& attempt : attempts)
        if (trials.push_back(fork()); trials.back() == 0)
            _exit(attempt.IsThere() ? 0 : 1);
    std::optional<size_t> first;
    // Goes on waiting after a hit, so that no child is left behind. The lowest index wins, not the
    // quickest child.
    for (size_t i = 0; i < trials.size(); ++i) {
        int status = 0;
        waitpid(trials[i], &status, 0);
        if (!first && WIFEXITED(status) && WEXITSTATUS(status) == 0)
            first = i;
    }
    return first;
}

void Finding::Shorten(const std::filesystem::path& folder)
{
    Engine::Log::SetSink([](const auto&) { });
    const size_t sideBySide = std::max(1u, std::thread::hardware_concurrency());
    // Of 10 steps it tries to leave out all 10, then 5, 2 and 1 at a time, going from the end to
    // the beginning with each size.
    for (size_t session = 0; session < Sessions.size(); ++session)
        for (size_t part = Sessions[session].Steps.size(); part > 0; part /= 2)
            for (size_t end = Sessions[session].Steps.size(); end > 0;) {
                std::vector<Finding> attempts;
                std::vector<size_t> begins;
                // With end 10 and part 4, the attempts leave out steps 6 to 9, 2 to 5, and 0 to 1,
                // if as many may run side by side.
                for (size_t last = end; last > 0 && attempts.size() < sideBySide; last = begins.back()) {
                    begins.push_back(last > part ? last - part : 0);
                    attempts.push_back(Without(session, begins.back(), last - begins.back()));
                }
                const auto found = FindFirst(attempts);
                // After a hit the search goes on before the steps just left out, with new attempts
                // made from the shorter finding. Without a hit it goes on before the last attempt.
                end = begins[found.value_or(begins.size() - 1)];
                if (!found)
                    continue;
                *this = attempts[*found];
                Write(folder);
            }
}

}
