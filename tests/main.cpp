#include "engine/content/BuiltContent.h"

#include <gtest/gtest.h>

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    Morvane::Engine::BuiltContent::Load();
    return RUN_ALL_TESTS();
}
