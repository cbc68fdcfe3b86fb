#include "core/state/items/CountedItemsCheatPanel.h"

#include "core/state/items/ItemSession.h"
#include "core/util/CheatPanel.h"
#include "engine/DebugPage.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

/// A page on which a developer types something into one field, or presses one button of one row.
struct TypedPage final : Engine::DebugPage {
    void Label(std::string_view text, Engine::Color) override
    {
        Labels.emplace_back(text);
        Row = text;
    }
    // The label drawn last names the row, so "Hammer+1" presses the "+1" button behind the label
    // "Hammer" and not the one of another item.
    bool Button(const std::string& caption) override { return Row + caption == Pressed; }
    size_t Choose(const std::vector<std::string>&, size_t chosen) override { return chosen; }
    // Returning true tells the caller that the text was changed. Other fields keep their text and
    // return false.
    bool Edit(const std::string& name, std::string& text) override
    {
        if (name != Field)
            return false;
        text = Typed;
        return true;
    }
    void Text(const std::string&) override { }
    void Space(float) override { }
    void BeginRow() override { }
    void EndRow() override { }

    std::string Field, Typed, Pressed, Row;
    std::vector<std::string> Labels;
};

TEST(CountedItemsCheatPanelTest, ChangesCountsWithinTheirBounds)
{
    LogWatch log;
    TemporaryFolder folder;
    ItemSession game(folder.Path);
    const auto hammer = game.AddItem("Hammer", R"("_startCount": 2, "_maxCount": 5)");
    const auto soft = game.AddItem("Soft", R"("_maxCount": 1000)");
    game.Container.BindList<CountedItem>({ hammer, soft });
    auto& panel = game.Root->Add<CheatPanel>();
    game.Container.Bind(panel);
    const auto category = game.AddAsset<CheatPanelCategory>("cheats", R"({ "type": "CheatPanelCategory" })");
    SetField(game.Root->Add<CountedItemsCheatPanel>(), "_category", category);
    game.Start();
    panel.Show();

    // The steps build on each other. 9 is above the maximum 5, the smallest int is negative and
    // "many" is no number, so all three leave the 4 as it was instead of cutting the input to the
    // nearest bound.
    const struct {
        std::string Field, Typed, Pressed;
        int Count;
    } steps[] = {
        { "Hammer", "4", "", 4 },
        { "Hammer", "9", "", 4 },
        { "Hammer", "-2147483648", "", 4 },
        { "Hammer", "many", "", 4 },
        { "Hammer", "3", "", 3 },
        { "", "", "Hammer+1", 4 },
        { "", "", "Hammer-1", 3 },
    };
    for (const auto& [field, typed, pressed, count] : steps) {
        TypedPage page;
        page.Field = field, page.Typed = typed, page.Pressed = pressed;
        panel.Draw(page);
        EXPECT_EQ(game.Items.GetInstance(hammer)->GetCount(), count) << typed << pressed;
        EXPECT_EQ(game.GetShownCount(*hammer), count) << typed << pressed;
    }

    TypedPage search;
    search.Field = "Search", search.Typed = "SOF";
    panel.Draw(search);
    // The text is typed during the same drawing that lists the items, so the filter must take
    // effect at once. "SOF" finds "Soft" by a part of its name and regardless of case.
    EXPECT_THAT(search.Labels, testing::Not(testing::Contains("Hammer")));
    EXPECT_THAT(search.Labels, testing::Contains("Soft"));
    log.Take();
}

}
