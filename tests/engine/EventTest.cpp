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
    void OnCalledRemoveOther()
    {
        Heard += Name;
        Calls->Remove(Other, &Listener::OnCalled);
        Calls->Add(this, &Listener::OnCalled);
    }

    std::string Name;
    std::string& Heard;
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
    calls.Remove(&a, &Listener::OnCalled);
    calls.Raise();
    EXPECT_EQ(heard, "ab");
}

TEST(EventTest, SkipsTheDeadAndEndedSubscriptions)
{
    std::string heard;
    Event<> calls;
    auto listener = std::make_unique<Listener>("a", heard);
    calls.Add(listener.get(), &Listener::OnCalled);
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

TEST(EventTest, AnErrorGoesToWhoeverRaisesAndSkipsTheRest)
{
    std::string heard;
    Event<> calls;
    Listener a("a", heard);
    const auto failing = calls.Add([] { throw std::runtime_error("no"); });
    calls.Add(&a, &Listener::OnCalled);
    EXPECT_THROW(calls.Raise(), std::runtime_error);
    EXPECT_EQ(heard, "");
}

}
