/*
 * Plays session after session on the same saves until the time, the steps or a quit signal end it,
 * and counts how often each kind of fault comes up. `PlaySession` copies the saves, has
 * `MakeSession` settle how the next one starts, and lets the `Session` play. The last two sessions
 * are kept along with the saves from before each, so that `Report` can write a new fault down with
 * what led to it. A player who is stuck for good or has all levels makes way for a new one with
 * empty saves.
 */
#include "player/PlayerRun.h"

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/platform/QuitSignals.h"

#include <fmt/core.h>

#include <algorithm>

namespace Morvane {

namespace {

    constexpr size_t LongestSession = 5000;
    constexpr size_t LongestSessionForAlbum = 500; ///< lives come back until the next one

    bool IsStuck(const GameRules::Fault& fault) { return fault.Text.starts_with(GameRules::NoWayOn); }

}

PlayerRun::PlayerRun(uint32_t seed, std::filesystem::path findings, std::string album)
    : _seed(seed)
    , _findings(std::move(findings))
    , _album(std::move(album))
    , _random(seed)
{
    for (const auto* name : { "saves", "before", "long-before" })
        std::filesystem::create_directory(_folder.Path / name);
}

size_t PlayerRun::Play(double seconds, size_t steps)
{
    Engine::Log::SetSink([](const auto&) { }); // faults alone are of interest
    const double end = Engine::Clock::GetRealTime() + seconds;
    const Engine::QuitSignals quitSignals; // whoever stops him hears how it went
    // The time is looked at only between sessions, so the last one may run past it. The steps that
    // are left are passed on as its limit.
    while (_steps < steps && Engine::Clock::GetRealTime() < end && !quitSignals.HaveCome())
        PlaySession(std::min(steps - _steps, _album.empty() ? LongestSession : LongestSessionForAlbum));
    Summarize();
    return _faults.size();
}

void PlayerRun::PlaySession(size_t steps)
{
    // The older copy must be made first, or the next line would overwrite what it needs.
    Finding::CopySaves(_folder.Path / "before", _folder.Path / "long-before");
    Finding::CopySaves(_folder.Path / "saves", _folder.Path / "before");
    const auto has = _sessions.empty() ? GameRules::Possessions() : _sessions.back().Possessions;
    auto session = MakeSession();
    session.Play(_folder.Path / "saves", has, steps);
    _steps += session.Steps.size();
    for (const auto& place : session.Places)
        ++_places[place];
    // Two are enough, as there are only two copies of the saves to start them from.
    if (_sessions.size() == 2)
        _sessions.erase(_sessions.begin());
    _sessions.push_back(std::move(session));
    // Only the first fault of a kind is reported; later ones just count.
    for (const auto& fault : _sessions.back().Faults)
        if (++_faults[Finding::GetKind(fault.Text)] == 1)
            Report(fault);
    if (IsStuckForGood() || _sessions.back().Possessions[GameRules::AllLevels]) { // somebody else begins
        // Without sessions, `MakeSession` starts from its fixed date and decides about the packs
        // anew.
        _sessions.clear();
        std::filesystem::remove_all(_folder.Path / "saves");
        std::filesystem::create_directory(_folder.Path / "saves");
    }
}

Session PlayerRun::MakeSession()
{
    Session session;
    session.Seed = uint32_t(_random());
    // Later sessions begin 0 to 2999 minutes after the last one ended, so at most just under 50
    // hours.
    session.Began = _sessions.empty() ? Engine::DateTime(2026, 3, 4, 12, 0, 0, Engine::DateTimeKind::Utc)
                                      : _sessions.back().Ended + Engine::TimeSpan::FromMinutes(int(_random() % 3000));
    if (_sessions.empty()) // a new player
        _hasPacks = _random() % 4 != 0 || !_album.empty();
    session.HasPacks = _hasPacks;
    session.Album = _album;
    session.Picture = _folder.Path / "end.png";
    return session;
}

bool PlayerRun::IsStuckForGood() const
{
    return _sessions.size() == 2 && std::ranges::all_of(_sessions, [](const Session& session) {
        return std::ranges::any_of(session.Faults, IsStuck);
    });
}

void PlayerRun::Report(const GameRules::Fault& fault)
{
    // The saves must be those from before the first session that is kept, since the finding holds
    // them all.
    Finding finding { _folder.Path / (_sessions.size() == 2 ? "long-before" : "before"), _sessions, fault.Text };
    auto& steps = finding.Sessions.back().Steps;
    // What came after the fault is not needed to see it again. `min` keeps `resize` from adding
    // empty steps.
    steps.resize(std::min(fault.Step, steps.size()));
    // The new fault is already counted, so the first one of seed 7 goes to "7-1".
    const auto folder = _findings / fmt::format("{}-{}", _seed, _faults.size());
    finding.Write(folder);
    // A session that is not a repetition leaves its picture and states only when it is stuck.
    if (IsStuck(fault))
        for (const auto* file : { "end.png", "end.txt" })
            std::filesystem::copy(_folder.Path / file, folder, std::filesystem::copy_options::overwrite_existing);
    fmt::print("{}\n    seed {}, kept in {}\n", fault.Text, _seed, folder.string());
    for (size_t i = steps.size() > 5 ? steps.size() - 5 : 0; i < steps.size(); ++i)
        fmt::print("    {}\n", steps[i]);
    std::fflush(stdout);
}

void PlayerRun::Summarize() const
{
    fmt::print("{} steps\n", _steps);
    for (const auto& [fault, count] : _faults)
        fmt::print("{} times: {}\n", count, fault);
    for (const auto& [place, count] : _places)
        fmt::print("in {} sessions: {}\n", count, place);
    if (!_sessions.empty())
        for (const auto& [name, count] : _sessions.back().Possessions)
            fmt::print("    {} {}\n", name, count);
}

}
