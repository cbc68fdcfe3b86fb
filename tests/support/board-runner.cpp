/*
 * Feeds standard input to the board runner and writes its answers to standard output until the
 * input ends or a signal stops the level. The signal handler finds the level through a global
 * pointer, which is therefore set before the handler is installed. The exit code is 0 after a
 * normal end, and 1 after a stop or an exception.
 */
#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "support/BoardRunner.h"

#include <array>
#include <iostream>
#include <unistd.h>

namespace {

/// The standard input, which ends where a signal has cut it off.
class Commands final : public std::streambuf {
    int_type underflow() override
    {
        const auto count = ::read(STDIN_FILENO, _read.data(), _read.size());
        if (count <= 0)
            return traits_type::eof();
        setg(_read.data(), _read.data(), _read.data() + count);
        // The conversion keeps a byte of 255 from being taken for the end of the input.
        return traits_type::to_int_type(_read.front());
    }

    std::array<char, 4096> _read;
};

Morvane::Match3::LevelRunner* level = nullptr;

/// A second signal ends the program at once.
void StopWhenAsked()
{
    struct sigaction stop = {};
    stop.sa_handler = [](int) { level->Stop(); };
    // SA_RESTART is left out, so a waiting read returns -1 on a signal and the input ends.
    // SA_RESETHAND brings back the default action after the first signal.
    stop.sa_flags = int(SA_RESETHAND);
    for (const int signal : { SIGINT, SIGTERM })
        sigaction(signal, &stop, nullptr);
}

}

int main()
{
    try {
        Morvane::Engine::BuiltContent::Load();
        Morvane::Match3::BoardRunner runner;
        level = &runner.GetLevel();
        StopWhenAsked();
        Commands commands;
        std::istream input(&commands);
        runner.Run(input, std::cout);
        return level->IsStopped() ? 1 : 0;
    } catch (const std::exception& error) {
        Morvane::Engine::Log::Error(error.what());
        return 1;
    }
}
