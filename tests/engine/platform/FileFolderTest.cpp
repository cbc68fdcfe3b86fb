/*
 * Writes, restores, copies and deletes files in a temporary folder through FileFolder and checks
 * what is left on the disk. Several tests make the file system fail at a chosen call, going
 * through the calls one after another, to show that a file holds either its old or its new content
 * wherever the work breaks off. The others cover links, pushed paths, paths that lead out of the
 * folder and missing rights.
 */
#include "engine/platform/FileFolder.h"

#include "engine/Error.h"
#include "support/FailingFileSystem.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <set>
#include <unistd.h>

namespace Morvane::Engine {

using testing::AnyOf;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;

class FileFolderTest : public testing::Test {
protected:
    std::vector<std::string> ListFiles() const
    {
        std::vector<std::string> names;
        // The order of a directory_iterator is unspecified, hence the sorting below. Folders
        // within are not entered.
        for (const auto& file : std::filesystem::directory_iterator(_folder.Path))
            names.push_back(file.path().filename());
        std::ranges::sort(names);
        return names;
    }

    // Must stay before _files, which is made from its path.
    TemporaryFolder _folder;
    FileFolder _files { _folder.Path };
};

TEST_F(FileFolderTest, KeepsThePreviousContent)
{
    _files.Write("a/save", "long one");
    _files.Write("a/save", "two");
    // Writing the same content again must not push out the previous one, or restoring would give
    // "two" instead of "long one".
    _files.Write("a/save", "two");
    EXPECT_EQ(_files.Read("a/save"), "two");
    EXPECT_TRUE(_files.RestorePrevious("a/save"));
    EXPECT_EQ(_files.Read("a/save"), "long one");
    EXPECT_FALSE(_files.RestorePrevious("a/save"));
    _files.Delete("a/save");
    _files.Delete("a/save");
    EXPECT_FALSE(_files.Exists("a/save"));
    EXPECT_THROW(_files.Read("a/save"), FileNotFoundError);
}

TEST_F(FileFolderTest, KeepsCopiesUnderFreeNames)
{
    _files.Write("save", "bad");
    EXPECT_EQ(_files.KeepCopy("save", "damaged"), "save.damaged-1");
    _files.Write("save", "worse");
    EXPECT_EQ(_files.KeepCopy("save", "damaged"), "save.damaged-2");
    _files.Write("save", "good");
    EXPECT_EQ(_files.Read("save.damaged-1"), "bad");
    EXPECT_EQ(_files.Read("save.damaged-2"), "worse");
}

TEST_F(FileFolderTest, ALinkStaysALink)
{
    const TemporaryFolder elsewhere;
    // The target does not exist yet: the first write has to create it through the link, and the
    // second must not put a plain file in the link's place.
    std::filesystem::create_symlink(elsewhere.Path / "real", _folder.Path / "save");
    for (const char* content : { "one", "two" }) {
        _files.Write("save", content);
        EXPECT_TRUE(std::filesystem::is_symlink(_folder.Path / "save"));
        EXPECT_EQ(FileFolder(elsewhere.Path).Read("real"), content);
    }
    EXPECT_TRUE(_files.RestorePrevious("save"));
    EXPECT_EQ(_files.Read("save"), "one");
}

TEST_F(FileFolderTest, PathsAreSeenFromTheLastOnePushed)
{
    _files.Write("a/save", "in a");
    _files.Write("b/save", "in b");
    _files.PushPath("a");
    // A pushed path counts from the root and not from the one pushed before: this reads b/save,
    // not a/b/save.
    _files.PushPath("b");
    EXPECT_EQ(_files.Read("save"), "in b");
    _files.PopPath();
    EXPECT_EQ(_files.Read("save"), "in a");
    // The file exists within the folder, but a path must not climb out of the pushed one either.
    EXPECT_THROW(_files.Read("../b/save"), ArgumentError);
}

TEST_F(FileFolderTest, RefusesPathsThatLeadOut)
{
    for (const char* path : { "", "/etc/passwd", "../save", "a/../../save" })
        EXPECT_THROW(_files.Write(path, "x"), ArgumentError) << path;
}

TEST_F(FileFolderTest, AFileIsWholeWhicheverCallFails)
{
    using Failure = FailingFileSystem::Failure;
    // The contents differ in letter and length, so a cut or mixed file equals neither.
    const std::string old(100'000, 'o'), next(90'000, 'n');
    for (const Failure failure : { Failure::Once, Failure::FromThenOn }) {
        int errors = 0;
        bool hasFailed = true;
        // Each round lets a later call fail. The loop ends with the first write that finishes
        // before the failure's turn comes.
        for (int call = 1; hasFailed; ++call) {
            _files.Write("save", "first");
            _files.Write("save", old);
            bool hasThrown = false;
            {
                // Lives only in this block, so that the reading and clearing below work on a sound
                // file system again.
                FailingFileSystem failing(call, failure);
                try {
                    _files.Write("save", next);
                } catch (const IOError&) {
                    hasThrown = true;
                    ++errors;
                }
                hasFailed = failing.HasFailed();
            }
            EXPECT_THAT(_files.Read("save"), AnyOf(old, next)) << call;
            // A write that reports no error must really have stored the new content.
            EXPECT_TRUE(hasThrown || _files.Read("save") == next) << call;
            // The next start finds nothing of it.
            _files.RemoveLeftovers("save");
            _files.Delete("save");
            EXPECT_THAT(ListFiles(), IsEmpty()) << call;
        }
        // Keeps the test from passing when hardly any failure reaches the writer.
        EXPECT_GE(errors, 5);
    }
}

/// A price is in one of them, and what it has bought in the other.
TEST_F(FileFolderTest, TwoFilesChangeTogetherWheneverTheGameIsKilled)
{
    const TemporaryFolder elsewhere;
    // The link puts the second file into another folder, so the two cannot be changed by replacing
    // things in a single one.
    std::filesystem::create_symlink(elsewhere.Path / "real", _folder.Path / "home");
    std::set<std::string> found;
    bool wasKilled = true;
    for (int call = 1; wasKilled; ++call) {
        _files.Write({ { "coins", "80" }, { "home", "empty" } });
        {
            FailingFileSystem killed(call, FailingFileSystem::Failure::FromThenOn);
            try {
                _files.Write({ { "coins", "0" }, { "home", "a bed" } });
            } catch (const IOError&) {
            }
            wasKilled = killed.HasFailed();
        }
        // A new FileFolder stands for the next start, which must settle what the killed one left
        // unfinished before anything is read.
        FileFolder next(_folder.Path);
        next.RemoveLeftovers("coins");
        next.RemoveLeftovers("home");
        found.insert(next.Read("coins") + ", " + next.Read("home"));
        EXPECT_THAT(ListFiles(), Each(AnyOf("coins", "coins.old", "home"))) << call;
    }
    // Both outcomes must occur, and no mixture such as "0, empty", where the price is paid and
    // nothing bought. The set sorts them, so "0" comes before "80".
    EXPECT_THAT(found, ElementsAre("0, a bed", "80, empty"));
}

TEST_F(FileFolderTest, AReadOnlyFolderKeepsItsFiles)
{
    _files.Write("save", "old");
    std::filesystem::permissions(_folder.Path, std::filesystem::perms(0555));
    const auto writeAsOrdinaryUser = [this] {
        constexpr uid_t Nobody = 65534;
        // Root may write in spite of the permissions, so the process gives up its rights first.
        // EXPECT_EXIT runs this in a child, and the test itself keeps them. The child ends with 0
        // if the write was refused, 1 if it succeeded and 2 if the rights could not be dropped.
        if (geteuid() == 0 && setuid(Nobody) != 0)
            _exit(2);
        try {
            _files.Write("save", "new");
        } catch (const IOError&) {
            _exit(0);
        }
        _exit(1);
    };
    EXPECT_EXIT(writeAsOrdinaryUser(), testing::ExitedWithCode(0), "");
    // The folder must be writable again before it can be cleared away.
    std::filesystem::permissions(_folder.Path, std::filesystem::perms(0700));
    EXPECT_EQ(_files.Read("save"), "old");
}

}
