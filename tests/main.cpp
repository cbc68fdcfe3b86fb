#include "engine/content/BuiltContent.h"
#include "engine/content/Packs.h"

#include <gtest/gtest.h>

/// As if the game had got all of them.
static std::vector<std::filesystem::path> FindBuiltPacks()
{
    std::vector<std::filesystem::path> packs;
    for (const auto& file : std::filesystem::directory_iterator(Morvane::Engine::Packs::GetAddress().GetText()))
        if (file.is_directory())
            packs.push_back(file.path());
    return packs;
}

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    Morvane::Engine::BuiltContent::Load();
    Morvane::Engine::Packs::Use(FindBuiltPacks());
    return RUN_ALL_TESTS();
}
