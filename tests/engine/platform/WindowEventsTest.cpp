/*
 * Hands made-up SDL events straight to WindowEvents::Handle and looks at what the world's systems
 * say afterwards. Tell wraps a window change into such an event; other kinds are filled in by the
 * tests. No event goes through SDL's queue, so each takes effect before Handle returns.
 */
#include "engine/platform/WindowEvents.h"

#include "engine/input/PlayerPresence.h"
#include "engine/input/Pointers.h"
#include "engine/platform/WindowClosing.h"

#include <SDL2/SDL_events.h>
#include <gtest/gtest.h>

namespace Morvane::Engine {

class WindowEventsTest : public testing::Test {
protected:
    void Tell(uint8_t change)
    {
        SDL_Event event {};
        event.type = SDL_WINDOWEVENT;
        event.window.event = change;
        _window.Handle(event);
    }

    // Stays before _window, so that the world is built first and outlives it.
    World _world;
    WindowEvents _window;
};

TEST_F(WindowEventsTest, TheCrossEndsTheGameUnlessItAsksFirst)
{
    auto asking = _world.GetSystem<WindowClosing>().Requested.Add([](bool& isAsked) { isAsked = true; });
    Tell(SDL_WINDOWEVENT_CLOSE);
    EXPECT_FALSE(_window.HasQuit());
    // Dropping the subscription removes the handler, so nobody objects to the second close.
    asking = {};
    Tell(SDL_WINDOWEVENT_CLOSE);
    EXPECT_TRUE(_window.HasQuit());
}

TEST_F(WindowEventsTest, NothingStaysHeldWhenThePlayerTurnsToAnotherWindow)
{
    SDL_Event press {};
    press.type = SDL_MOUSEBUTTONDOWN;
    press.button.button = SDL_BUTTON_LEFT;
    _window.Handle(press);
    _world.Frame();
    ASSERT_EQ(_world.GetSystem<Pointers>().GetPressed().size(), 1u);
    Tell(SDL_WINDOWEVENT_FOCUS_LOST);
    EXPECT_TRUE(_window.IsInBackground());
    // No frame has run since the focus was lost, so Handle itself must have let go of the button.
    EXPECT_TRUE(_world.GetSystem<Pointers>().GetPressed().empty());
}

TEST_F(WindowEventsTest, AlsoAKeyThatDoesNothingTellsThatThePlayerIsThere)
{
    const auto& player = _world.GetSystem<PlayerPresence>();
    // One frame of exactly one second makes the player one second away. No frame follows, so a
    // later change can come from the events alone.
    Clock::SetFixedStep(1);
    _world.Frame();
    Clock::SetFixedStep({});
    SDL_Event card {};
    card.type = SDL_AUDIODEVICEADDED;
    _window.Handle(card);
    EXPECT_EQ(player.GetSecondsAway(), 1) << "a sound card is no player";
    SDL_Event shift {};
    shift.type = SDL_KEYDOWN;
    shift.key.keysym.sym = SDLK_LSHIFT;
    _window.Handle(shift);
    EXPECT_EQ(player.GetSecondsAway(), 0);
}

}
