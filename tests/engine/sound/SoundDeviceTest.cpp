/*
 * Runs a SoundDevice on SDL's disk driver, so that a file or a pipe stands in for the loudspeaker.
 * A pipe can be made to hang or to break, which shows how the device copes with a sound server
 * that does the same. The driver is chosen by a hint and the file by an environment variable, and
 * both must be set before the device opens. RunUntil tends the device as frames would, until
 * something has come about or some seconds have passed.
 */
#include "engine/sound/SoundDevice.h"

#include "engine/platform/QuitSignals.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <fcntl.h>
#include <functional>
#include <future>
#include <optional>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

namespace Morvane::Engine {

/// The device writes into a file what would be heard.
class SoundDeviceTest : public testing::Test {
protected:
    SoundDeviceTest()
    {
        // A priority above all real ones, so that SDL itself logs nothing about audio.
        SDL_LogSetPriority(SDL_LOG_CATEGORY_AUDIO, SDL_NUM_LOG_PRIORITIES);
        UseDriver("disk");
        _device.emplace([](float* samples, int count) { std::fill_n(samples, 2 * count, 0.5f); });
    }
    ~SoundDeviceTest() override
    {
        // The device goes first, while the hint it was opened with still holds.
        _device.reset();
        SDL_ResetHint(SDL_HINT_AUDIODRIVER);
        SDL_LogResetPriorities();
    }

    static void UseDriver(const char* name) { SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, name, SDL_HINT_OVERRIDE); }
    static void UseFile(const std::filesystem::path& file) { setenv("SDL_DISKAUDIOFILE", file.c_str(), true); }
    /// Holds up whoever opens it or writes there, until somebody reads.
    std::filesystem::path UsePipe() const
    {
        auto pipe = _folder.Path / "pipe";
        EXPECT_EQ(mkfifo(pipe.c_str(), S_IRUSR | S_IWUSR), 0);
        UseFile(pipe);
        return pipe;
    }

    /// Gives false when it doesn't come about.
    static bool WaitUntil(const std::function<bool()>& isSo)
    {
        for (int i = 0; i < 5000; ++i) {
            if (isSo())
                return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the device has its own time
        }
        return false;
    }
    bool RunUntil(const std::function<bool()>& isSo)
    {
        return WaitUntil([&] {
            // Both are needed on every try: SDL's events are gathered, then the device gets its
            // turn to open, notice a failure or try again.
            SDL_PumpEvents();
            _device->Tend(0.1f, true);
            return isSo();
        });
    }

    const TemporaryFolder _folder;
    std::optional<SoundDevice> _device;
};

TEST_F(SoundDeviceTest, WhenItDiesTheNextOneIsTaken)
{
    const QuitSignals failuresAreHeard;
    // Opened without blocking, as a reader would otherwise wait here for a writer that doesn't
    // exist yet.
    const int reader = open(UsePipe().c_str(), O_RDONLY | O_NONBLOCK);
    EXPECT_TRUE(RunUntil([&] { return _device->IsPlaying(); }));
    const auto file = _folder.Path / "heard";
    // Set before the pipe breaks, so that the next device already finds the new file.
    UseFile(file);
    // From here on a write into the pipe fails and raises SIGPIPE, which by default ends the
    // process.
    close(reader);
    EXPECT_TRUE(RunUntil([&] { return std::filesystem::exists(file) && std::filesystem::file_size(file) > 0; }));
}

TEST_F(SoundDeviceTest, WithoutASoundServerThePlayerIsStillHeard)
{
    // The test's own hold on SDL's events, to see that failing audio doesn't shut them down too.
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    UseDriver("none that is there");
    LogWatch log;
    EXPECT_TRUE(RunUntil([&] { return !log.Take().empty(); }));
    // The condition holds at once, so each round tends the device exactly once.
    for (int i = 0; i < 100; ++i)
        RunUntil([] { return true; });
    EXPECT_TRUE(log.Take().empty()) << "each further try says nothing new";
    EXPECT_TRUE(SDL_WasInit(SDL_INIT_EVENTS));
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

TEST_F(SoundDeviceTest, NobodyWaitsForOneThatHangs)
{
    const auto pipe = UsePipe();
    // In other threads, so that the test comes to an end even if they do wait.
    auto frame = std::async(std::launch::async, [&] { _device->Tend(0.1f, true); });
    // Nobody reads the pipe yet, so opening it blocks, and Tend has to come back all the same.
    EXPECT_EQ(frame.wait_for(std::chrono::milliseconds(200)), std::future_status::ready);

    // A reader frees whoever is stuck in opening the pipe, so the wait below ends in any case.
    const int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    frame.wait();
    // The kernel rounds this up to its smallest pipe, which is soon full.
    fcntl(reader, F_SETPIPE_SZ, 1);
    const auto read = [&] {
        char bytes[4096];
        // Gives -1 while the pipe is empty but still held open, and 0 once the writer has closed
        // it.
        return ::read(reader, bytes, sizeof(bytes));
    };
    EXPECT_TRUE(RunUntil([&] { return read() > 0; }));
    std::this_thread::sleep_for(std::chrono::milliseconds(100)); // then the pipe is full
    auto end = std::async(std::launch::async, [&] { _device.reset(); });
    // The device must go within two seconds although its writing is stuck. Reading then empties
    // the pipe, so that what was stuck can finish and close it.
    EXPECT_EQ(end.wait_for(std::chrono::seconds(2)), std::future_status::ready);
    EXPECT_TRUE(WaitUntil([&] { return read() == 0; })) << "it is closed as soon as that can be";
    close(reader);
}

}
