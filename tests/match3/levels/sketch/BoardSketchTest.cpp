#include "match3/levels/sketch/BoardSketch.h"

#include "core/state/nodes/ListNode.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "support/SceneTest.h"

#include <fmt/format.h>

#include <string>

namespace Morvane::Match3 {

class BoardSketchTest : public SceneTest {
protected:
    /// Where new chips come in, as "x,y".
    std::string FindSources(const std::vector<std::string>& rows)
    {
        const auto layout = BoardSketch { rows }.ToLayout(Origins);
        std::string sources;
        for (const auto& object : layout->GetDictionary("GridSystem").GetList("SynchronizableRoots")) {
            const auto& parts = dynamic_cast<Core::DictionaryNode&>(*object).GetDictionary("Object");
            const auto* generator =
                parts.GetDictionary("children").FindNode<Core::DictionaryNode>("GeneratorComponent_1");
            if (!generator)
                continue;
            const auto& place = generator->GetDictionary("cellGridPosition");
            sources += fmt::format("{},{} ", place.GetValue<int>("x"), place.GetValue<int>("y"));
        }
        return sources;
    }

    LevelBuilderOriginsFactory Origins;
};

TEST_F(BoardSketchTest, NewChipsComeInWhereNoOtherCellSendsAny)
{
    EXPECT_EQ(FindSources({ ". .", ". R" }), "0,1 1,1 ");
    EXPECT_EQ(FindSources({ "# .", ". #", ". .", "# ." }), "0,2 1,3 ") << "below a gap they come from aside";
    EXPECT_EQ(FindSources({ "<<<", ">>>" }), "0,0 2,1 ");
    EXPECT_EQ(FindSources({ ". # #", "> > ." }), "0,1 ") << "what falls from above flows on";
}

TEST_F(BoardSketchTest, UnknownLettersAndBlockersAreRefused)
{
    EXPECT_THROW((BoardSketch { { "..", ".r" } }.ToLayout(Origins)), Engine::FormatError);
    BoardSketch board { { "..", ".r" } };
    board.Blockers.Add("r", { "Rock" });
    EXPECT_THROW(board.ToLayout(Origins), Engine::FormatError);
}

}
