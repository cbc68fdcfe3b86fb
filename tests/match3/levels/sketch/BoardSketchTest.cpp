#include "match3/levels/sketch/BoardSketch.h"

#include "engine/Error.h"

#include <gtest/gtest.h>

#include <regex>
#include <string>

namespace Morvane::Match3 {

namespace {

    /// Where new chips come in, as "x,y".
    std::string FindSources(const std::vector<std::string>& rows)
    {
        const std::regex generator(R"re("GeneratorComponent_1": \{ "cellGridPosition": \{ "x": (\d+), "y": (\d+))re");
        const auto layout = BoardSketch { rows }.ToLayout();
        std::string sources;
        for (std::sregex_iterator found(layout.begin(), layout.end(), generator), end; found != end; ++found)
            sources += (*found)[1].str() + "," + (*found)[2].str() + " ";
        return sources;
    }

}

TEST(BoardSketchTest, NewChipsComeInWhereNoOtherCellSendsAny)
{
    EXPECT_EQ(FindSources({ ". .", ". R" }), "0,1 1,1 ");
    EXPECT_EQ(FindSources({ "# .", ". #", ". .", "# ." }), "0,2 1,3 ") << "below a gap they come from aside";
    EXPECT_EQ(FindSources({ "<<<", ">>>" }), "0,0 2,1 ");
    EXPECT_EQ(FindSources({ ". # #", "> > ." }), "0,1 ") << "what falls from above flows on";
}

TEST(BoardSketchTest, UnknownLettersAreRefused)
{
    EXPECT_THROW((BoardSketch { { "..", ".r" } }.ToLayout()), Engine::FormatError);
}

}
