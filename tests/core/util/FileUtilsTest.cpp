/*
 * Checks file helpers on real files in a temporary folder that is made anew for each test. Regular
 * expressions choose files by their path relative to the given folder, with one list to take and
 * another to leave out. The remaining tests cover single files, taking paths apart and the rule
 * that deleting must not follow links.
 */
#include "core/util/FileUtils.h"

#include "engine/Error.h"

#include <gmock/gmock.h>

#include <fstream>

namespace Morvane::Core {

using testing::UnorderedElementsAre;
namespace fs = std::filesystem;

class FileUtilsTest : public testing::Test {
protected:
    // The temporary path is removed first so that a folder can take its place. Each file contains
    // its own relative path.
    FileUtilsTest()
    {
        fs::remove(Folder);
        for (const char* file : { "save.json", "sub/x.json", "sub/notes.txt", "tmp/y.json" }) {
            fs::create_directories((Folder / file).parent_path());
            std::ofstream(Folder / file) << file;
        }
    }
    ~FileUtilsTest() override { fs::remove_all(Folder); }

    // An empty pattern matches every path, whereas an empty list of patterns matches none.
    std::vector<std::string> List(const fs::path& folder) const
    {
        std::vector<std::string> names;
        for (const auto& file : FileUtils::GetFiles(folder, { "" }))
            names.push_back(file.lexically_relative(folder).generic_string());
        return names;
    }

    const fs::path Folder = FileUtils::CreateTempFile(".folder");
};

TEST_F(FileUtilsTest, PatternsChooseWhatIsCopiedAndDeleted)
{
    // tmp/y.json fits the first list but is taken out by the second.
    FileUtils::CopyFiles(Folder, Folder / "copy", { "\\.json$" }, { "^tmp/" });
    EXPECT_THAT(List(Folder / "copy"), UnorderedElementsAre("save.json", "sub/x.json"));
    EXPECT_THROW(FileUtils::CopyFiles(Folder, Folder / "copy", { "^save" }), Engine::IOError) << "it is there already";
    EXPECT_THAT(FileUtils::GetFiles(Folder, {}), testing::IsEmpty());

    // The text file is spared, so its folder stays, while tmp goes together with its last file.
    // The ^ ties a pattern to the start, so copy/sub is not touched.
    FileUtils::DeleteFiles(Folder, { "^tmp", "^sub" }, { "\\.txt$" });
    EXPECT_FALSE(fs::exists(Folder / "tmp"));
    EXPECT_THAT(List(Folder / "sub"), UnorderedElementsAre("notes.txt"));
}

TEST_F(FileUtilsTest, OneFileIsWrittenCopiedAndRead)
{
    const auto note = Folder / "new/deep/note.txt";
    // Writing does not create folders, unlike CopyFile below, which makes "other" itself.
    EXPECT_THROW(FileUtils::WriteText(note, "lost"), Engine::IOError);
    FileUtils::CreateContainingDirectory(note);
    FileUtils::WriteText(note, "a longer text");
    // The shorter text must replace the longer one completely, with no rest left behind.
    FileUtils::WriteText(note, "ä");
    EXPECT_THROW(FileUtils::CopyFile(note, Folder / "save.json"), Engine::IOError);
    FileUtils::CopyFile(note, Folder / "save.json", FileUtils::Existing::Replaced);
    FileUtils::CopyFile(note, Folder / "other/note.txt");
    EXPECT_EQ(FileUtils::ReadText(Folder / "save.json"), "ä");
    EXPECT_EQ(FileUtils::ReadText(Folder / "other/note.txt"), "ä");
    EXPECT_THROW(FileUtils::ReadText(Folder / "nowhere"), Engine::IOError);
}

TEST_F(FileUtilsTest, PathsAreTakenApart)
{
    // A relative path ends with the empty path, an absolute one with the root.
    EXPECT_THAT(FileUtils::GetParentDirectories("a/b/c.txt"), testing::ElementsAre("a/b", "a", ""));
    EXPECT_THAT(FileUtils::GetParentDirectories("/a/b"), testing::ElementsAre("/a", "/"));
    EXPECT_EQ(FileUtils::GetRelativePath("a/b/c.txt", "a"), "b/c.txt");
    EXPECT_EQ(FileUtils::GetRelativePath("a/b", ""), "a/b");
}

TEST_F(FileUtilsTest, AFolderIsEmptiedButNeverWhatALinkLeadsTo)
{
    fs::create_directory_symlink(Folder / "sub", Folder / "tmp/link");
    FileUtils::RecreateDirectory(Folder / "tmp");
    EXPECT_TRUE(fs::is_empty(Folder / "tmp"));
    EXPECT_TRUE(fs::exists(Folder / "sub/x.json"));

    fs::create_directory_symlink(Folder / "sub", Folder / "link");
    EXPECT_THROW(FileUtils::RecreateDirectory(Folder / "link"), Engine::ArgumentError);
    // With a slash at the end the system resolves the link to its target, so this form needs its
    // own check.
    EXPECT_THROW(FileUtils::RecreateDirectory(Folder / "link/"), Engine::ArgumentError);
    EXPECT_THROW(FileUtils::DeleteFiles(Folder / "link", { "" }), Engine::ArgumentError);
    EXPECT_TRUE(fs::exists(Folder / "sub/x.json"));
}

}
