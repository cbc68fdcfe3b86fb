#include "engine/platform/ZipArchive.h"

#include "engine/Error.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

TEST(ZipArchiveTest, GivesBackWhatWasPacked)
{
    ZipArchive archive;
    archive.Write("a.txt", "first");
    archive.Write("saves/ä.json", std::string(100'000, 'x'));
    archive.Write("gone.txt", "");
    archive.Write("a.txt", std::string("\0second", 7));
    archive.Delete("gone.txt");

    const ZipArchive opened(archive.Pack());
    EXPECT_THAT(opened.GetNames(), testing::ElementsAre("a.txt", "saves/ä.json"));
    EXPECT_EQ(opened.Read("a.txt"), std::string("\0second", 7));
    EXPECT_EQ(opened.Read("saves/ä.json").size(), 100'000u);
    EXPECT_FALSE(opened.Exists("A.TXT"));
    EXPECT_THROW(opened.Read("gone.txt"), FileNotFoundError);
    EXPECT_THAT(ZipArchive(ZipArchive().Pack()).GetNames(), testing::IsEmpty());
}

TEST(ZipArchiveTest, RefusesWhatIsDamagedOrTooLarge)
{
    ZipArchive archive;
    archive.Write("a.txt", "content that must not change");
    const std::string packed = archive.Pack();
    std::string changed = packed;
    changed[30 + 5 + uint8_t(packed[28]) + 3] ^= 1; // behind the entry's header, name and extra field
    for (const auto& bytes : { std::string(), std::string("no archive"), packed.substr(0, packed.size() / 2), changed })
        EXPECT_THROW(ZipArchive { bytes }, InvalidDataError);

    ZipArchive bomb;
    for (const char* name : { "a", "b", "c" })
        bomb.Write(name, std::string(30 << 20, '0'));
    const std::string small = bomb.Pack();
    EXPECT_LT(small.size(), 1u << 20);
    EXPECT_THROW(ZipArchive { small }, InvalidDataError);
}

}
