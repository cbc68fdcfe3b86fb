#include "engine/platform/FolderClaim.h"

#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <optional>

namespace Morvane::Engine {

TEST(FolderClaimTest, TheSecondCallsTheFirst)
{
    const TemporaryFolder folder;
    std::optional<FolderClaim> first(folder.Path);
    EXPECT_FALSE(first->IsTaken());
    EXPECT_FALSE(first->WasCalled());
    {
        const FolderClaim second(folder.Path);
        EXPECT_TRUE(second.IsTaken());
        EXPECT_TRUE(second.CallOwner());
    }
    EXPECT_TRUE(first->WasCalled());
    EXPECT_FALSE(first->WasCalled());
    first.reset();
    EXPECT_FALSE(FolderClaim(folder.Path).IsTaken());
}

}
