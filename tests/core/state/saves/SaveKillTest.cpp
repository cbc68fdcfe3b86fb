/*
 * Kills a saving game at random moments and reads the file it leaves, to show that a save is there
 * either completely or not at all. A child process raises a counter, saves it and reports it
 * through a pipe; the parent kills it and takes the last report as the least the file must hold.
 * The folder stays the same for all rounds, so each child goes on from the count its predecessor
 * left.
 */
#include "core/state/saves/SaveSession.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace Morvane::Core {

namespace {

    /// Counts and saves without end, and tells each count once it is saved.
    [[noreturn]] void SaveWithoutEnd(const std::filesystem::path& folder, int pipe)
    {
        int count = 0;
        std::string padding;
        SaveSession game(folder);
        game.Groups[0]->RegisterSynchronizable("Counter", std::make_shared<SavedThing>([&](State& state) {
            state.Sync("count", count);
            state.Sync("padding", padding);
        }));
        game.Start();
        for (;;) {
            ++count;
            // The length runs from 0 to 24000 characters, so longer and shorter files replace each
            // other.
            padding.assign(size_t(count % 7) * 4000, 'x');
            game.World.PauseApplication(true);
            if (write(pipe, &count, sizeof(count)) != sizeof(count))
                _exit(1);
        }
    }

    /// The last count that the killed game had saved.
    int KillAWhileLater(const std::filesystem::path& folder, useconds_t delay)
    {
        int pipe[2];
        EXPECT_EQ(::pipe(pipe), 0);
        const pid_t child = fork();
        if (child == 0)
            SaveWithoutEnd(folder, pipe[1]);
        // The parent has to close its own writing end, or the reads below would wait forever
        // instead of meeting the end of the pipe once the child is dead.
        close(pipe[1]);
        int last = 0, next = 0;
        EXPECT_EQ(read(pipe[0], &last, sizeof(last)), sizeof(last)) << "it has begun";
        usleep(delay);
        kill(child, SIGKILL);
        while (read(pipe[0], &next, sizeof(next)) == sizeof(next))
            last = next;
        close(pipe[0]);
        waitpid(child, nullptr, 0);
        return last;
    }

}

TEST(SaveKillTest, AGameKilledAtAnyMomentLosesNothingThatWasSaved)
{
    TemporaryFolder folder;
    // The fixed seed gives the same delays, below 4 milliseconds, in each run.
    std::mt19937 random(4);
    for (int i = 0; i < 400; ++i) {
        const int saved = KillAWhileLater(folder.Path, random() % 4000);
        const auto root = JsonNodeSerializer().Deserialize(Engine::FileFolder(folder.Path).Read("global.json"));
        const auto& counter = dynamic_cast<DictionaryNode&>(*root).GetDictionary("Counter");
        // At most the save that was running may have come through besides.
        ASSERT_GE(counter.GetValue<int>("count"), saved);
        ASSERT_LE(counter.GetValue<int>("count"), saved + 1);
    }
    for (const auto& file : std::filesystem::directory_iterator(folder.Path))
        EXPECT_EQ(file.path().string().find(".damaged"), std::string::npos) << file.path();
}

}
