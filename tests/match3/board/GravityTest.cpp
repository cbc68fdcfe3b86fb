#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipStatusController.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(GravityTest, ChipsFallAsFarAsTheyCan)
{
    const struct {
        std::string Name;
        std::string Before;
        std::string After;
    } cases[] {
        { "straight down", "R G B\n"
                           ". . Y\n"
                           ". P .\n",
            "...\n"
            ".GB\n"
            "RPY\n" },
        { "aside, below a missing cell", "# R\n"
                                         ". G\n",
            "#.\n"
            "RG\n" },
        { "aside only when nothing comes straight", "R .\n"
                                                    ". .\n"
                                                    ". G\n",
            "..\n"
            "..\n"
            "RG\n" },
    };
    for (const auto& each : cases) {
        for (const int viewFrames : { 0, 1, 12 }) {
            Board board(each.Before, viewFrames);
            board.Settle();
            EXPECT_EQ(board.Show(), each.After) << each.Name << ", views hold for " << viewFrames << " frames";
        }
    }
}

}
