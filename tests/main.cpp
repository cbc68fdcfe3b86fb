#include "engine/content/BuiltContent.h"
#include "engine/content/Packs.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

#include <optional>

/// Watches the log of each test that doesn't do so itself.
class LogListener final : public testing::EmptyTestEventListener {
private:
    void OnTestStart(const testing::TestInfo&) override { _watch.emplace(); }
    void OnTestEnd(const testing::TestInfo&) override { _watch.reset(); }

    std::optional<Morvane::LogWatch> _watch;
};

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
    testing::UnitTest::GetInstance()->listeners().Append(new LogListener);
    Morvane::Engine::BuiltContent::Load();
    Morvane::Engine::Packs::Use(FindBuiltPacks());
    return RUN_ALL_TESTS();
}
