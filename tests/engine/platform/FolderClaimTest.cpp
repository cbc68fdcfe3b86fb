/*
 * Lets two claims on one folder meet, the second in its own thread because it has to wait for the
 * first. It learns that its call was heard only once the first has asked WasCalled, and after
 * Leave it waits until the first is gone.
 */
#include "engine/platform/FolderClaim.h"

#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <chrono>
#include <future>
#include <optional>

namespace Morvane::Engine {

TEST(FolderClaimTest, TheSecondCallsTheFirst)
{
    const TemporaryFolder folder;
    std::optional<FolderClaim> first(folder.Path);
    EXPECT_FALSE(first->IsTaken());
    EXPECT_FALSE(first->WasCalled());
    auto hasCalled = std::async(std::launch::async, [&] {
        const FolderClaim second(folder.Path);
        EXPECT_TRUE(second.IsTaken());
        return second.HasCalled();
    });
    EXPECT_EQ(hasCalled.wait_for(std::chrono::milliseconds(200)), std::future_status::timeout) << "who hangs is silent";
    EXPECT_TRUE(first->WasCalled());
    EXPECT_TRUE(hasCalled.get());
    // Asking uses the call up, so one call is not reported twice.
    EXPECT_FALSE(first->WasCalled());
    first.reset();
    EXPECT_FALSE(FolderClaim(folder.Path).IsTaken());
}

TEST(FolderClaimTest, TheSecondWaitsForTheFirstToEnd)
{
    const TemporaryFolder folder;
    std::optional<FolderClaim> first(folder.Path);
    first->Leave();
    auto isTaken = std::async(std::launch::async, [&] { return FolderClaim(folder.Path).IsTaken(); });
    EXPECT_EQ(isTaken.wait_for(std::chrono::milliseconds(100)), std::future_status::timeout);
    first.reset();
    // Having waited, the second owns the folder itself.
    EXPECT_FALSE(isTaken.get());
}

}
