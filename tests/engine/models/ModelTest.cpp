/*
 * Loads the built kitten, then damaged copies of its bytes, and expects a FormatError for a file
 * cut in half and for a bone whose parent does not exist.
 */
#include "engine/models/Model.h"

#include "engine/Error.h"
#include "engine/content/BuiltContent.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <cstring>
#include <fstream>
#include <iterator>

namespace Morvane::Engine {

TEST(ModelTest, ADamagedBodyIsRefused)
{
    std::ifstream file(BuiltContent::GetFolder() / "models/kitten.model", std::ios::binary);
    const std::string whole { std::istreambuf_iterator<char>(file), {} };
    const TemporaryFolder folder;
    const auto load = [&](const std::string& bytes) {
        std::ofstream(folder.Path / "body.model", std::ios::binary) << bytes;
        return Model::Load(folder.Path / "body.model");
    };
    // The undamaged bytes must load first, or the refusals would prove nothing.
    EXPECT_FALSE(load(whole)->Parts.empty());
    EXPECT_THROW(load(whole.substr(0, whole.size() / 2)), FormatError);

    constexpr size_t FirstBone = 64; // behind camera, frames and the count
    uint32_t nameLength = 0;
    std::memcpy(&nameLength, &whole[FirstBone], sizeof(nameLength));
    constexpr int32_t Nobody = 100;
    std::string childOfNobody = whole;
    // A bone is the length of its name, the name, then its parent. With a name of 4 letters the
    // parent is at 64 + 4 + 4 = 72.
    std::memcpy(&childOfNobody[FirstBone + sizeof(nameLength) + nameLength], &Nobody, sizeof(Nobody));
    EXPECT_THROW(load(childOfNobody), FormatError);
}

}
