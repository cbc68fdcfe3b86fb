/*
 * Sends requests that must all fail and runs frames until the callback has come. It must never
 * come within Get itself, and even a refused address is answered with an error.
 */
#include "engine/platform/HttpRequests.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace Morvane::Engine {

TEST(HttpRequestsTest, AnswersInALaterFrameAndOnlyOverASafeConnection)
{
    World world;
    for (const char* url : { "http://127.0.0.1:1/", "file:///etc/hostname", "https://127.0.0.1:1/" }) {
        HttpAnswer given;
        bool hasAnswered = false;
        world.GetSystem<HttpRequests>().Get(url, [&](const HttpAnswer& answer) {
            hasAnswered = true;
            given = answer;
        });
        EXPECT_FALSE(hasAnswered);
        // Waits at most 1000 * 5 ms = 5 s.
        for (int i = 0; i < 1000 && !hasAnswered; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            world.Frame();
        }
        EXPECT_NE(given.Error, "") << url;
        EXPECT_EQ(given.Text, "") << url;
    }
}

}
