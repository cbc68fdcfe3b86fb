/*
 * Adds handlers that note their text to an ordered event and compares what a call of Invoke wrote.
 * Lower orders come first, Cancel ends the running call, and changes made during a call take
 * effect in the next.
 */
#include "core/app/general/OrderedEvent.h"

#include <gtest/gtest.h>

#include <string>

namespace Morvane::Core {

class OrderedEventTest : public testing::Test {
protected:
    void Add(int order, std::function<void()> then = {})
    {
        Raised.Add(Note(std::to_string(order), std::move(then)), order);
    }
    Engine::Handler<> Note(std::string text, std::function<void()> then = {})
    {
        return [this, text, then] {
            Diary += text + " ";
            if (then)
                then();
        };
    }
    std::string Invoke()
    {
        Diary.clear();
        Raised.Invoke();
        return Diary;
    }

    OrderedEvent<> Raised;
    std::string Diary;
};

TEST_F(OrderedEventTest, CallsByOrderUntilSomebodyCancels)
{
    bool isCancelling = true;
    Add(10);
    Add(-5, [&] {
        if (isCancelling)
            Raised.Cancel();
    });
    Add(0);
    EXPECT_EQ(Invoke(), "-5 ");
    isCancelling = false;
    EXPECT_EQ(Invoke(), "-5 0 10 ");
}

TEST_F(OrderedEventTest, ChangesCountFromTheNextCall)
{
    const auto leaving = Note("leaving");
    Raised.Add(leaving, 1);
    Raised.Add(leaving, 3);
    bool hasChanged = false;
    Add(0, [&] {
        if (!std::exchange(hasChanged, true)) {
            Raised.Remove(leaving);
            Add(2);
        }
    });
    // Removing drops both entries of the handler, at 1 and 3, but this call still runs through the
    // list it began with.
    EXPECT_EQ(Invoke(), "0 leaving leaving ");
    EXPECT_EQ(Invoke(), "0 2 ");
}

TEST_F(OrderedEventTest, AOneTimeHandlerThatRaisesAgainIsNotCalledTwice)
{
    Raised.AddOnce(Note("once", [this] { Raised.Invoke(); }), 0);
    Add(1);
    // The entry is gone before its handler runs: the inner call finds just 1, then the outer one
    // goes on to its own 1.
    EXPECT_EQ(Invoke(), "once 1 1 ");
    EXPECT_EQ(Invoke(), "1 ");
}

}
