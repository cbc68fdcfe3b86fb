/*
 * Puts a recorder in place of the opener, so that no browser starts, and checks which addresses
 * reach it. The previous opener is put back because the setting outlives the test.
 */
#include "engine/platform/Browser.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

TEST(BrowserTest, OnlyWebPagesAreOpened)
{
    std::vector<std::string> opened;
    const auto previous = Browser::SetOpener([&](const std::string& address) { opened.push_back(address); });
    for (const char* address : { "https://example.org/a?b=1", "file:///etc/passwd", "javascript:alert(1)",
             "https://example.org/ --flag", "-x", "", "http://example.org" })
        Browser::Open(address);
    Browser::SetOpener(previous);
    EXPECT_THAT(opened, testing::ElementsAre("https://example.org/a?b=1", "http://example.org"));
}

}
