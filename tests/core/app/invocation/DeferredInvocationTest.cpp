/*
 * Holds back a call until the last hold on it is released. Start gives the first hold and Lock
 * further ones; releasing the last runs the call and then the listeners inside that Release, after
 * which a new Start is possible. The tests note in the diary what ran.
 */
#include "core/app/invocation/DeferredInvocation.h"

#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

class DeferredInvocationTest : public testing::Test {
protected:
    std::string Diary;
    DeferredInvocation Invocation { [this] { Diary += "call "; } };
};

TEST_F(DeferredInvocationTest, RunsInsideTheLastRelease)
{
    auto hold = Invocation.Start();
    auto first = hold.Lock();
    auto second = first.Lock();
    const auto listener = hold.Invoking().Add([this] { Diary += "heard "; });
    hold.Release();
    first.Release();
    EXPECT_EQ(Diary, "");
    EXPECT_TRUE(Invocation.IsLocked());
    // Two holds are gone, but the second lock still counts, so a new Start is refused.
    EXPECT_THROW((void)Invocation.Start(), Engine::InvalidOperationError);
    second.Release();
    EXPECT_EQ(Diary, "call heard ");
    EXPECT_FALSE(Invocation.IsLocked());

    Invocation.Start().Release();
    EXPECT_EQ(Diary, "call heard call ") << "it can be started again, and the listeners are gone";
}

TEST_F(DeferredInvocationTest, NamesWhatIsWrongWithAFinishedHold)
{
    auto hold = Invocation.Start();
    hold.Release();
    const auto getText = [](const auto& function) {
        try {
            function();
        } catch (const Engine::InvalidOperationError& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    // The two methods report the same finished state with different messages.
    EXPECT_EQ(getText([&] { (void)hold.Lock(); }), "Deferred invocation hasn't been started yet.");
    EXPECT_EQ(getText([&] { hold.Release(); }), "Deferred invocation has been already finished.");
    EXPECT_THROW(DeferredInvocation(std::function<void()>()), Engine::ArgumentNullError);
}

TEST_F(DeferredInvocationTest, ACancelledCallNeverRuns)
{
    auto hold = Invocation.Start();
    Invocation.Dispose();
    EXPECT_FALSE(Invocation.IsLocked());
    hold.Release();
    {
        DeferredInvocation leaving([this] { Diary += "too late "; });
        // The hold outlives its invocation here; releasing it later must do nothing.
        hold = leaving.Start();
    }
    hold.Release();
    EXPECT_EQ(Diary, "");
}

TEST_F(DeferredInvocationTest, MayEndItsOwnerDuringTheCall)
{
    auto owner = std::make_unique<std::optional<DeferredInvocation>>();
    // The call destroys the invocation that runs it and then reads its captured text, so the
    // function has to stay alive until it returns.
    owner->emplace([this, &owner, text = std::string("a text that is too long to be kept inside")] {
        owner.reset();
        Diary += text.substr(0, 1);
    });
    (*owner)->Start().Release();
    EXPECT_EQ(Diary, "a");
}

TEST_F(DeferredInvocationTest, AnErrorGoesToWhoeverReleases)
{
    LogWatch log;
    const auto fail = [] { throw Engine::InvalidOperationError("broken"); };
    auto hold = Defer(fail);
    EXPECT_THROW(hold.Release(), Engine::InvalidOperationError);
    hold = Defer(fail);
    // Assigning over the last hold also runs the call, with its error going to the log.
    hold = {};
    EXPECT_EQ(log.Take(), std::vector<std::string> { "broken" }) << "a hold that just goes can't throw";
}

}
