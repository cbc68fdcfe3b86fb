/*
 * Checks how a timer's text is written, by way of a small presenter that takes its time from the
 * test and keeps the last text it was given. One copy has combined formats switched on and one has
 * not; both have to write the same texts here.
 */
#include "game/ui/values/SimpleTimerPresenter.h"

#include "engine/TypeBuilder.h"
#include "support/SceneTest.h"

namespace Morvane::Game {

namespace {

    class ShownTime final : public SimpleTimerPresenter {
    public:
        Engine::TimeSpan Time;
        std::string Text;

    private:
        Engine::TimeSpan GetDisplayTime() override { return Time; }
        void OnTimerTextUpdated(const std::string& text) override { Text = text; }
    };
    // Registering the type lets the scene texts below create it by name.
    REGISTER_TYPE(ShownTime);

}

class SimpleTimerPresenterTest : public SceneTest { };

TEST_F(SimpleTimerPresenterTest, ATimeIsWrittenFromItsFirstPartOn)
{
    // Leading parts that are zero are dropped, later ones are kept: 59 seconds give "59", but one
    // hour gives "01:00:00". Each part has two digits.
    const struct {
        const char* Time;
        const char* Text;
        const char* Combined;
    } cases[] { { "1.02:03:04", "01:02:03:04", "01:02:03:04" }, { "0:00:59", "59", "59" },
        { "1:00:00", "01:00:00", "01:00:00" }, { "2:05:00", "02:05:00", "02:05:00" },
        { "1.00:00:03", "01:00:00:03", "01:00:00:03" } };
    auto& plain = *Load(R"({ "components": [ { "type": "ShownTime" } ] })").Get<ShownTime>();
    auto& combined =
        *Load(R"({ "components": [ { "type": "ShownTime", "_combineFormats": true } ] })").Get<ShownTime>();
    for (const auto& [time, text, combinedText] : cases) {
        plain.Time = combined.Time = Engine::TimeSpan::Parse(time);
        // More than a second passes, so a text that is renewed once a second has caught up.
        Run(Seconds(1.1f));
        EXPECT_EQ(plain.Text, text);
        EXPECT_EQ(combined.Text, combinedText);
    }
}

}
