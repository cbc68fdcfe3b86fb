/*
 * Plays one session in a forked process, which tells through a pipe what happens. There `Actor`
 * runs the game, takes the recorded steps first and then chooses its own, and sends steps, places,
 * faults and the final state as lines. In the parent, `Session::Play` gathers the lines and `Read`
 * sorts them by their first word. A chosen step is told before it is performed, so the one that
 * brings the game down is known too. Silence, a crash or a bad exit status become faults in the
 * parent.
 */
#include "player/Session.h"

#include "core/state/saves/SaveManager.h"
#include "engine/Error.h"
#include "engine/content/Packs.h"
#include "engine/platform/DataFolder.h"
#include "player/Album.h"
#include "player/PlayedGame.h"
#include "player/TirelessPlayer.h"

#include <fmt/core.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <poll.h>
#include <set>
#include <sys/wait.h>
#include <unistd.h>

namespace Morvane {

namespace {

    constexpr int LongestSilence = 60'000; ///< milliseconds
    constexpr int ProgressThatShowsTheWay = 8;

    /// In the game's own process. Everything is told at once, since the game may end at any moment.
    class Actor {
    public:
        Actor(int output, const Session& session, const GameRules::Possessions& before)
            : _output(output)
            , _session(session)
            , _before(before)
            , _player(session.Seed)
        {
            if (!session.Album.empty())
                _album.emplace(session.Album);
        }

        // An exception can't leave this method: it aborts the process, which the parent reports as
        // a crash, instead of unwinding into the parent's code that the fork copied.
        void Play(const std::filesystem::path& saves, size_t limit) noexcept
        {
            // Must come before the game is made, whose constructor turns to the installed packs.
            if (_session.HasPacks)
                InstallPacks(saves);
            PlayedGame game(saves, _session.Began, _session.Seed);
            GameRules rules(game, _before);
            bool isStuck = false;
            int progress = 0; ///< until the steps were over that had to be repeated
            for (; _steps < limit && !isStuck; ++_steps) {
                // With 100 recorded steps, the progress is last noted when all 100 are done. A
                // repeated session then ends as soon as it has come at least 9 further, since that
                // shows there was a way on.
                if (_steps <= _session.Steps.size())
                    progress = rules.CountProgress();
                else if (_session.IsRepeated && rules.CountProgress() > progress + ProgressThatShowsTheWay)
                    break;
                const auto step = TakeStep(rules);
                if (step.Done == PlayerStep::Kind::Kill)
                    return Kill(game);
                if (_session.IsRepeated)
                    Engine::Log::Information("> " + step.ToText() + " # " + _player.GetAim());
                game.Perform(step);
                if (_album)
                    _album->Look(game);
                for (const auto& place : GameRules::ListPlaces())
                    if (_places.insert(place).second)
                        Tell("place " + place);
                for (const auto& fault : rules.Judge(step)) {
                    TellFault(fault.Step, fault.Text);
                    isStuck |= fault.Text.starts_with(GameRules::NoWayOn);
                }
                if (game.HasQuit())
                    return Close(game);
            }
            if (!_session.Picture.empty() && (isStuck || _session.IsRepeated)) {
                game.SavePicture(_session.Picture);
                PlayedGame::SaveStates(std::filesystem::path(_session.Picture).replace_extension("txt"));
            }
            // Running out of steps ends the game as abruptly as a `Kill` step does, so the saves
            // are put to the test here as well.
            Kill(game);
        }

    private:
        void Tell(const std::string& line)
        {
            // The line break ends the message, so there must be none within `line`.
            const std::string text = line + '\n';
            if (write(_output, text.data(), text.size()) < 0)
                _exit(1); // nobody is there any more
        }
        void TellFault(size_t step, const std::string& text) { Tell("fault " + std::to_string(step) + ' ' + text); }
        void TellState(const GameRules::Possessions& has = GameRules::Count())
        {
            Tell("date " + std::to_string(Engine::Clock::GetUtcNow().GetTicks()));
            for (const auto& [name, count] : has)
                Tell("has " + std::to_string(count) + ' ' + name);
        }

        void InstallPacks(const std::filesystem::path& saves)
        {
            Engine::DataFolder::Set(saves);
            for (const auto& problem : Engine::Packs::GetStore().InstallAll(Engine::Packs::GetAddress().GetText()))
                TellFault(0, problem);
        }

        PlayerStep TakeStep(const GameRules& rules)
        {
            // Recorded steps are not told, since the parent has them already and would list them
            // twice.
            if (_steps < _session.Steps.size())
                return PlayerStep::Parse(_session.Steps[_steps]);
            const auto step = ChooseStep(rules);
            Tell("step " + step.ToText() + " # " + _player.GetAim());
            return step;
        }

        PlayerStep ChooseStep(const GameRules& rules)
        {
            if (_album)
                if (const auto step = _album->ChooseStep())
                    return *step;
            _player.SetCareful(rules.IsInDoubt() || _session.IsRepeated || _album);
            auto step = _player.Choose();
            while (_album && step.Done == PlayerStep::Kind::Give)
                step = _player.Choose();
            return step;
        }

        /// What the player had a moment ago must be on the disk by now, or for a disk that is slower than this game,
        /// soon.
        void Kill(PlayedGame& game)
        {
            constexpr int FramesUntilSaved = 15;
            auto has = GameRules::Count();
            // At a slower pace, fewer than 15 frames would be drawn in the wait that follows.
            game.Perform({ .Done = PlayerStep::Kind::Pace, .Value = 60 });
            game.Perform({ .Done = PlayerStep::Kind::Wait, .Frames = FramesUntilSaved });
            // The smaller count is what the saves must hold at least. If 5 become 8 while waiting,
            // 5 are told, as the other 3 may not be saved yet; if they become 3, it is 3. What
            // only turns up now is left out.
            for (const auto& [name, count] : GameRules::Count())
                if (const auto before = has.find(name); before != has.end())
                    before->second = std::min(before->second, count);
            if (const auto saves = PlayedGame::Find<Core::SaveManager>("scenes/core"))
                saves->FinishWriting();
            TellState(has);
            // Ends the process at once, without destructors, so the game gets no chance to put
            // things in order.
            _exit(0);
        }

        void Close(PlayedGame& game)
        {
            // Must come before `End`, which takes away the world that the counting looks at.
            TellState();
            game.End();
            // Includes what was logged while the world went. `_steps` doesn't count the current
            // step yet, hence the 1.
            for (const auto& entry : game.TakeLog())
                TellFault(_steps + 1, "at the end: " + entry.Text + " [" + entry.Context + "]");
        }

        const int _output;
        // The child's copy of the parent's session: changes here would never reach the parent, so
        // all news has to go through the pipe.
        const Session& _session;
        const GameRules::Possessions& _before;
        TirelessPlayer _player;
        std::optional<Album> _album;
        size_t _steps = 0;
        std::set<std::string> _places; ///< that have been told
    };

}

void Session::Play(const std::filesystem::path& saves, const GameRules::Possessions& before, size_t steps)
{
    Ended = Began; // when it can't tell
    int ends[2];
    if (pipe(ends) != 0)
        throw Engine::IOError("there is no pipe to the game");
    std::fflush(nullptr); // or both would write it
    const pid_t game = fork();
    if (game == 0) {
        close(ends[0]);
        Actor(ends[1], *this, before).Play(saves, steps);
        // Reached when the game was closed in the normal way. The child must not go on with the
        // parent's code below.
        _exit(0);
    }
    // As long as the parent held this end open too, `read` would never report the end of the pipe.
    close(ends[1]);
    std::string text;
    char part[65536];
    for (pollfd input { ends[0], POLLIN, 0 };;) {
        // The wait starts anew after each read, so it limits the silence and not the length of the
        // session.
        if (poll(&input, 1, LongestSilence) == 0) {
            kill(game, SIGKILL);
            Faults.push_back({ Steps.size(), "the game hangs" });
            break;
        }
        const auto size = read(ends[0], part, sizeof part);
        if (size <= 0)
            break;
        text.append(part, size_t(size));
        size_t begin = 0;
        // A read may end in the middle of a line: of "step A\nfau" only "step A" is read now, and
        // "fau" waits for its rest.
        for (size_t end; (end = text.find('\n', begin)) != text.npos; begin = end + 1)
            Read(text.substr(begin, end - begin));
        text.erase(0, begin);
    }
    close(ends[0]);
    int status = 0;
    waitpid(game, &status, 0);
    // SIGKILL is what the parent sends to a game that hangs, and that fault is already listed.
    if (WIFSIGNALED(status) && WTERMSIG(status) != SIGKILL)
        Faults.push_back({ Steps.size(), std::string("the game crashes: ") + strsignal(WTERMSIG(status)) });
    else if (WIFEXITED(status) && WEXITSTATUS(status) != 0) // as sanitizers end it
        Faults.push_back({ Steps.size(), "the game ends with an error" });
}

// Only the first spaces divide, so names and texts may hold more of them: "has 3 red keys" sets
// "red keys" to 3. The numbers are read up to the space after them, and lines with another first
// word are ignored.
void Session::Read(const std::string& line)
{
    const auto rest = line.substr(line.find(' ') + 1);
    if (line.starts_with("step "))
        Steps.push_back(rest);
    else if (line.starts_with("fault "))
        Faults.push_back({ std::stoul(rest), rest.substr(rest.find(' ') + 1) });
    else if (line.starts_with("place "))
        Places.push_back(rest);
    else if (line.starts_with("date "))
        Ended = Engine::DateTime(std::stoll(rest), Engine::DateTimeKind::Utc);
    else if (line.starts_with("has "))
        Possessions[rest.substr(rest.find(' ') + 1)] = std::stoi(rest);
}

}
