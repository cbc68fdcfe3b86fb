/*
 * Sends one Telegram through a dispatcher copied from another and records which subscribers hear
 * it. They are found by class, base or interface, and are not called in the order they were added.
 */
#include "core/app/general/ObjectDispatcher.h"

#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

struct Message {
    virtual ~Message() = default;
};
struct IUrgent {
    virtual ~IUrgent() = default;
};
struct Letter : Message { };
struct Telegram final : Letter, IUrgent { };

TEST(ObjectDispatcherTest, AnObjectReachesThoseWhoWantItsClassOrABaseOfIt)
{
    LogWatch log;
    std::string heard;
    ObjectDispatcher<Message> hall;
    // Kept by name because removing needs the same handler again.
    const Engine::Handler<Letter&> listener([&](Letter&) { heard += "letter "; });
    hall.AddSubscriber<Message>({ [&](Message&) { heard += "message "; } });
    hall.AddSubscriber<IUrgent>({ [&](IUrgent&) { heard += "urgent "; } });
    hall.AddSubscriber<Letter>({ [&](Letter&) { throw std::runtime_error("lost"); } });
    hall.AddSubscriber(listener);
    ObjectDispatcher<Message> office;
    hall.CopyTo(office);

    Telegram telegram;
    office.Send(telegram);
    EXPECT_EQ(heard, "urgent letter message ");
    // The lost letter is logged and doesn't keep the other Letter subscriber from being called.
    EXPECT_EQ(log.Take().size(), 1u);

    heard.clear();
    office.RemoveSubscriber(listener);
    office.Send(telegram);
    EXPECT_EQ(heard, "urgent message ");
    log.Take();
}

}
