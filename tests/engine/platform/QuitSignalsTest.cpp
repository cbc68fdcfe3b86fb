/*
 * Checks in child processes, which report through their exit code, that signals are only noted and
 * do not end the game.
 */
#include "engine/platform/QuitSignals.h"

#include <gtest/gtest.h>

#include <csignal>
#include <unistd.h>

namespace Morvane::Engine {

TEST(QuitSignalsTest, LeaveTheGameTimeToEndByItself)
{
    const auto receive = [] {
        const QuitSignals signals;
        const bool hadCome = signals.HaveCome();
        for (const int signal : { SIGINT, SIGHUP, SIGTERM, SIGINT })
            std::raise(signal);
        _exit(!hadCome && signals.HaveCome() ? 0 : 1);
    };
    EXPECT_EXIT(receive(), testing::ExitedWithCode(0), "");
}

TEST(QuitSignalsTest, WhatNobodyReadsDoesNotEndTheGame)
{
    const auto write = [] {
        const QuitSignals signals;
        int ends[2];
        // With the reading end closed, a write raises SIGPIPE, which by default ends the process.
        // Here it must merely fail.
        const bool isOpen = pipe(ends) == 0 && close(ends[0]) == 0;
        _exit(isOpen && ::write(ends[1], "", 1) < 0 ? 0 : 1);
    };
    EXPECT_EXIT(write(), testing::ExitedWithCode(0), "");
}

}
