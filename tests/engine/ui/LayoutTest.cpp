/*
 * Checks how rows and grids place their children and how a fitter takes on the height its grid
 * needs. Each test builds a group with MakeGroup, hangs children below it with AddChild and
 * compares the string from Show, which lays everything out before it measures. A test can
 * therefore change a field or a size between two calls and read the new arrangement from the
 * second.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/GridLayoutGroup.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutSystem.h"
#include "engine/ui/LineLayoutGroup.h"
#include "support/Fields.h"

#include <gtest/gtest.h>

namespace Morvane::Engine {

/// Children are written by what they ask for: { minimum, preferred, flexible } along the group's direction.
class LayoutTest : public testing::Test {
protected:
    template <class Group>
    Group& MakeGroup(Vector2 size)
    {
        auto& object = SceneObject::Create("Group");
        object.Add<RectTransform>().SetSizeDelta(size);
        return object.Add<Group>();
    }

    static void AddChild(Component& group, LayoutSize width)
    {
        auto& object = SceneObject::Create("Child", &group.GetObject());
        // In a row this own size counts until childWidth is set to Asked or Stretched.
        object.Add<RectTransform>().SetSizeDelta({ 40, 40 });
        auto& element = object.Add<LayoutElement>();
        element.Minimum.X = width.Minimum;
        element.Preferred.X = width.Preferred;
        element.Flexible.X = width.Flexible;
    }

    /// Left ends and widths, from the group's left end.
    std::string Show(Component& group)
    {
        _world.GetSystem<LayoutSystem>().LayOut();
        std::string text;
        const auto left = group.GetTransform().As<RectTransform>()->GetWorldCorners()[0].X;
        for (const auto& child : group.GetObject().GetChildren()) {
            const auto corners = child->GetTransform().As<RectTransform>()->GetWorldCorners();
            text += std::to_string(std::lround(corners[0].X - left)) + "+" +
                std::to_string(std::lround(corners[2].X - corners[0].X)) + " ";
        }
        return text;
    }

    World _world;
};

TEST_F(LayoutTest, ARowGivesWhatIsAskedForAndSharesTheRest)
{
    auto& row = MakeGroup<HorizontalLayoutGroup>({ 300, 100 });
    SetField(row, "spacing", 10.f);
    AddChild(row, { 20, 60, 0 });
    AddChild(row, { 40, 60, 0 });
    // The row needs 40 + 10 + 40 = 90 of 300, and half of the 210 left over goes before the first
    // child.
    EXPECT_EQ(Show(row), "105+40 155+40 ") << "own sizes, in the middle";

    // With 10 kept free at the left and 20 at the right, 270 - 90 = 180 are left over, so the row
    // starts at 10 + 90 = 100.
    row.SetPadding({ 10, 0, 20, 0 });
    EXPECT_EQ(Show(row), "100+40 150+40 ");

    row.SetPadding({});
    SetField(row, "childWidth", LineLayoutGroup::Sizing::Asked);
    EXPECT_EQ(Show(row), "85+60 155+60 ");
    row.GetTransform().As<RectTransform>()->SetWidth(100);
    // Without the spacing 90 remain. The minimums take 60, and the other 30 are half of what the
    // preferred widths would add, so each child gets half its own difference: 20 + 20 and 40 + 10.
    EXPECT_EQ(Show(row), "0+40 50+50 ") << "too narrow: between the least and the preferred width";

    row.GetTransform().As<RectTransform>()->SetWidth(300);
    AddChild(row, { 0, 0, 1 });
    // Both preferred widths and two gaps take 140; the flexible child gets the remaining 160, and
    // nothing is left to centre.
    EXPECT_EQ(Show(row), "0+60 70+60 140+160 ");
}

TEST_F(LayoutTest, WhoIgnoresTheLayoutOrIsSwitchedOffTakesNoRoom)
{
    auto& row = MakeGroup<HorizontalLayoutGroup>({ 200, 100 });
    for (int i = 0; i < 3; ++i)
        AddChild(row, {});
    const auto children = row.GetObject().GetChildren();
    children[0]->Get<LayoutElement>()->IsIgnoringLayout = true;
    children[1]->SetActive(false);
    // Called only for the layout. The one child that counts is 40 wide and centred on the origin,
    // so it begins at -20.
    Show(row);
    EXPECT_EQ(children[2]->GetTransform().As<RectTransform>()->GetWorldCorners()[0].X, -20);
}

TEST_F(LayoutTest, ARowThatMovesIntoAnotherIsArrangedAfterIt)
{
    auto& inner = MakeGroup<HorizontalLayoutGroup>({ 300, 100 });
    auto& outer = MakeGroup<HorizontalLayoutGroup>({ 200, 100 });
    for (auto* row : { &inner, &outer })
        SetField(*row, "childWidth", LineLayoutGroup::Sizing::Stretched);
    AddChild(inner, {});
    EXPECT_EQ(Show(inner), "0+300 ");
    inner.GetObject().SetParent(&outer.GetObject());
    // One layout has to suffice: had the inner row been arranged before the outer one narrowed it
    // to 200, its child would still be 300 wide.
    EXPECT_EQ(Show(inner), "0+200 ");
}

TEST_F(LayoutTest, AGridBreaksIntoRowsAndItsFitterFollows)
{
    auto& grid = MakeGroup<GridLayoutGroup>({ 250, 0 });
    auto& fitter = grid.GetObject().Add<ContentFitter>();
    SetField(fitter, "height", ContentFitter::Fit::Preferred);
    for (int i = 0; i < 3; ++i)
        AddChild(grid, {});
    // Two cells of 100 fit into 250 and leave 25 at each side; the third child starts a new row,
    // which makes the height 2 * 100.
    EXPECT_EQ(Show(grid), "25+100 125+100 25+100 ");
    EXPECT_EQ(grid.GetTransform().As<RectTransform>()->GetSize().Y, 200);
}

}
