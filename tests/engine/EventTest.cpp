/*
 * Listeners append to one shared string, so its letters show who was called and in which order.
 * The tests change the list of handlers during a call, let listeners die, end or throw, and then
 * raise the event again. The listener is an Object because the event has to notice when its target
 * is gone.
 */
#include "engine/Event.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

struct Listener : Object {
    explicit Listener(std::string name, std::string& heard)
        : Name(std::move(name))
        , Heard(heard)
    {
    }
    void OnCalled() { Heard += Name; }
    void OnCalledWith(const std::string& text) { Heard += text; }
    void OnCalledFail()
    {
        Heard += Name;
        throw std::runtime_error("no");
    }
    // Changes the event from inside its own call: the other listener goes and this one is added
    // once more.
    void OnCalledRemoveOther()
    {
        Heard += Name;
        Calls->Remove(Other, &Listener::OnCalled);
        Calls->Add(this, &Listener::OnCalled);
    }

    std::string Name;
    std::string& Heard;
    // Has to be set before OnCalledRemoveOther is raised, which goes through it without a check.
    Event<>* Calls = nullptr;
    Listener* Other = nullptr;
};

TEST(EventTest, CallsTheListAsItWasWhenTheCallBegan)
{
    std::string heard;
    Event<> calls;
    Listener a("a", heard), b("b", heard);
    a.Calls = &calls;
    a.Other = &b;
    calls.Add(&a, &Listener::OnCalledRemoveOther);
    calls.Add(&b, &Listener::OnCalled);
    calls.Raise();
    EXPECT_EQ(heard, "ab") << "removed during the call, still called; added, not yet";
    // The list now holds OnCalledRemoveOther and one OnCalled, both of a, which add "aa". The
    // handler added during this call has to wait again.
    calls.Raise();
    EXPECT_EQ(heard, "abaa");
}

TEST(EventTest, RemoveTakesAwayTheLastEqualHandler)
{
    std::string heard;
    Event<> calls;
    Listener a("a", heard), b("b", heard);
    calls.Add(&a, &Listener::OnCalled);
    calls.Add(&b, &Listener::OnCalled);
    calls.Add(&a, &Listener::OnCalled);
    // Of a, b, a the last one goes. Taking the first would leave b, a and the text "ba".
    calls.Remove(&a, &Listener::OnCalled);
    calls.Raise();
    EXPECT_EQ(heard, "ab");
}

TEST(EventTest, AMethodMayLeaveOutTheLastArguments)
{
    std::string heard;
    Event<std::string, int> calls;
    Listener a("a", heard);
    // OnCalled takes neither argument and OnCalledWith only the text; both fit an event that
    // passes two.
    calls.Add(&a, &Listener::OnCalled);
    calls.Add(&a, &Listener::OnCalledWith);
    calls.Raise("b", 7);
    EXPECT_EQ(heard, "ab");
}

TEST(EventTest, SkipsTheDeadAndEndedSubscriptions)
{
    std::string heard;
    Event<> calls;
    auto listener = std::make_unique<Listener>("a", heard);
    calls.Add(listener.get(), &Listener::OnCalled);
    // Declared before the handler is added, because the handler captures it by reference and ends
    // it during its own call.
    Subscription once;
    once = calls.Add([&] {
        heard += "x";
        once.End();
    });
    calls.Raise();
    listener.reset();
    calls.Raise();
    EXPECT_EQ(heard, "ax");
}

TEST(EventTest, WhatAHandlerThrowsIsLoggedWithItsObjectAndTheOthersAreCalled)
{
    std::string failing;
    // The sink writes to a local variable, so the previous one is put back before the test ends.
    // The context is the type's name, not the Name member, which is "a".
    const auto sink = Log::SetSink([&](const LogEntry& entry) { failing = entry.Context; });
    std::string heard;
    Event<> calls;
    Listener a("a", heard), b("b", heard);
    calls.Add(&a, &Listener::OnCalledFail);
    calls.Add(&b, &Listener::OnCalled);
    calls.Raise();
    Log::SetSink(sink);
    EXPECT_EQ(heard, "ab");
    EXPECT_EQ(failing, "Listener");
}

TEST(EventTest, WhoHasStoppedListeningIsSkippedAndCanListenAgain)
{
    std::string heard;
    Event<> calls;
    Listener a("a", heard);
    calls.Add(&a, &Listener::OnCalled);
    a.EndListening();
    calls.Raise();
    EXPECT_TRUE(calls.IsEmpty());
    // The ended handler is still counted here. Adding one takes its place, so the total stays the
    // same and ended handlers do not pile up.
    const size_t handlers = EventHandlerCount;
    calls.Add(&a, &Listener::OnCalled);
    EXPECT_EQ(EventHandlerCount, handlers) << "the ended one has made room";
    calls.Raise();
    EXPECT_EQ(heard, "a");
}

}
