/*
 * Packs archives in memory, opens the bytes again and compares names, contents and sizes. The
 * second test feeds in bytes that are cut off, altered or far too large when unpacked, and expects
 * InvalidDataError.
 */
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
    // Writing a name again replaces its content. The length is given because the text starts with
    // a zero byte, at which a plain literal would end.
    archive.Write("a.txt", std::string("\0second", 7));
    archive.Delete("gone.txt");

    ZipArchive opened(archive.Pack());
    EXPECT_EQ(opened.Pack(), archive.Pack());
    EXPECT_THAT(opened.GetNames(), testing::ElementsAre("a.txt", "saves/ä.json"));
    EXPECT_EQ(opened.Read("a.txt"), std::string("\0second", 7));
    EXPECT_EQ(opened.Read("saves/ä.json").size(), 100'000u);
    EXPECT_FALSE(opened.Exists("A.TXT"));
    opened.PushPath("saves");
    EXPECT_TRUE(opened.Exists("ä.json"));
    opened.PopPath();
    EXPECT_THROW(opened.Read("gone.txt"), FileNotFoundError);
    EXPECT_THAT(ZipArchive(ZipArchive().Pack()).GetNames(), testing::IsEmpty());
}

TEST(ZipArchiveTest, RefusesWhatIsDamagedOrTooLarge)
{
    ZipArchive archive;
    archive.Write("a.txt", "content that must not change");
    const std::string packed = archive.Pack();
    std::string changed = packed;
    // Byte 28 of the entry's header is the low byte of the extra field's length, and 5 is the
    // length of "a.txt". The cast keeps a byte above 127 from counting as negative.
    changed[30 + 5 + uint8_t(packed[28]) + 3] ^= 1; // behind the entry's header, name and extra field
    for (const auto& bytes : { std::string(), std::string("no archive"), packed.substr(0, packed.size() / 2) })
        EXPECT_THROW(ZipArchive { bytes }, InvalidDataError);
    EXPECT_THROW(ZipArchive(changed).Read("a.txt"), InvalidDataError);

    ZipArchive bomb;
    bomb.Write("a", std::string(70 << 20, '0'));
    const ZipArchive small(bomb.Pack());
    // The unpacked size can be asked for without unpacking, and Read refuses on 70 MB.
    EXPECT_EQ(small.GetSize("a"), 70u << 20);
    EXPECT_THROW(small.Read("a"), InvalidDataError);
}

}
