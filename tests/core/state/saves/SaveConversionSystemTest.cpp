/*
 * Plays whole game sessions on a temporary folder whose save files a test has prepared, then
 * compares the files and the log with what the conversion should have left. The converters are
 * small lambdas that the session hands to the conversion system, so each test decides what happens
 * to the trees. Each start also empties the log, so an expectation covers just the messages since
 * the last look. The tests of MoveNode at the end work on trees built by hand and need no session.
 */
#include "core/state/saves/SaveConversionSystem.h"

#include "core/state/saves/SaveConvertationUtils.h"
#include "core/state/saves/SaveSession.h"
#include "engine/platform/ZipArchive.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::ElementsAre;

TEST(SaveVersionTest, ComparesPartByPart)
{
    EXPECT_LT(SaveVersion("0.9.12"), SaveVersion("1.0.0"));
    // A missing part is not zero: the shorter version sorts before the longer one with the same
    // beginning.
    EXPECT_LT(SaveVersion("1.4"), SaveVersion("1.4.0"));
    EXPECT_LT(SaveVersion("0.1.0"), SaveVersion("0.1.0.7"));
    EXPECT_EQ(SaveVersion("0.1.0").CompareWithoutRevision(SaveVersion("0.1.0.7")), 0);
    EXPECT_EQ(SaveVersion("0.1.0.7").ToText(), "0.1.0.7");
    EXPECT_EQ(SaveVersion("1.4").ToText(), "1.4");
    // Two to four parts made of digits are accepted. Refused are a single part, an empty part, a
    // fifth part, a sign, letters, a space at the end, and a number that does not fit in 32 bits.
    for (const char* text : { "", "1", "1.", "1.0.", "1.0.0.0.0", "1.-2", "a.b", "1.0 ", "99999999999.0" })
        EXPECT_THROW(SaveVersion { text }, Engine::FormatError) << text;
}

class SaveConversionSystemTest : public SaveFolderTest {
protected:
    using Texts = std::vector<std::string>;

    /// Starts and ends a game without objects, with these converters, and gives what was logged.
    Texts Start(const std::string& version, const std::vector<TestConverter>& converters = {})
    {
        SaveSession game(_folder.Path, version);
        game.Converters->All = converters;
        // Enabling a group is what registers it with the manager, so this has to come before the
        // start. The files then show what the conversion left, not what a group has saved over it.
        for (const auto& group : game.Groups)
            group->SetEnabled(false);
        game.Start();
        // The texts are taken before the game is destroyed, so anything logged by its end would
        // turn up in the next look at the log.
        return _log.Take();
    }
    void Write(const std::string& name, const std::string& content) { _files.Write(name, content); }
};

TEST_F(SaveConversionSystemTest, TheFirstStartWritesTheVersion)
{
    EXPECT_THAT(Start("1.0.0"), ElementsAre("New saves version is 1.0.0."));
    // The game writes a UTF-8 byte order mark first and indents by two spaces; ReadCompact strips
    // both for the other tests.
    EXPECT_EQ(_files.Read("version.json"), "\xEF\xBB\xBF{\n  \"version\": \"1.0.0\"\n}");
    EXPECT_THAT(Start("1.0.0.7"), ElementsAre());
}

TEST_F(SaveConversionSystemTest, NewerSavesStayAsTheyAre)
{
    Write("version.json", R"({"version":"2.0.0"})");
    // Fails the test as soon as it is run at all.
    const TestConverter converter { { 1, 0, 0 }, [](const SaveTrees&, ModifiedGroups&) { FAIL(); } };
    EXPECT_THAT(Start("1.0.0", { converter }),
        ElementsAre("Found saves with higher version: saves from 2.0.0, application is 1.0.0"));
    // The text is compared as it was written, without mark or indents, so even a rewrite with the
    // same version would be noticed.
    EXPECT_EQ(_files.Read("version.json"), R"({"version":"2.0.0"})");
}

TEST_F(SaveConversionSystemTest, ConvertersRunInOrderAndTheOldSavesAreKept)
{
    Write("version.json", R"({"version":"1.0.0"})");
    Write("global.json", R"({"a":{"b":5}})");
    // Given to the session ahead of the converter it depends on. It reads x.y, which exists only
    // after the one for 1.1.0 has run, so the test passes only if converters are sorted by
    // version: 5 moves from a.b to x.y, then b becomes 5 + 1 = 6.
    const TestConverter second { { 1, 2, 0 }, [](const SaveTrees& trees, ModifiedGroups&) {
                                    // There is no location.json yet, but the trees hold a root for
                                    // the group all the same. MoveNode has already marked Location
                                    // as modified, so this converter need not do it.
                                    auto& root = **trees.Find(SaveGroupKind::Location);
                                    root.SetValue("b", root.GetDictionary("x").GetValue<int>("y") + 1);
                                } };
    const TestConverter first { { 1, 1, 0 }, [](const SaveTrees& trees, ModifiedGroups& modified) {
                                   SaveConvertationUtils::MoveNode(trees, modified, { SaveGroupKind::Global, "a.b" },
                                       { SaveGroupKind::Location, "x.y" });
                               } };
    EXPECT_THAT(Start("1.2.0", { second, first }),
        ElementsAre("Converting saves for application version 1.2.0. Current save version is 1.0.0.",
            "New saves version is 1.2.0."));
    // Only the moved node goes; its emptied parent stays.
    EXPECT_EQ(ReadCompact("global.json"), R"({"a":{}})");
    EXPECT_EQ(ReadCompact("location.json"), R"({"x":{"y":5},"b":6})");
    EXPECT_EQ(_files.Read("global.json.unconverted-1"), R"({"a":{"b":5}})");
}

TEST_F(SaveConversionSystemTest, AFailedConverterChangesNothingAndTheOthersGoOn)
{
    Write("version.json", R"({"version":"1.0.0"})");
    Write("global.json", R"({"a":5})");
    const TestConverter bad { { 1, 1, 0 }, [](const SaveTrees& trees, ModifiedGroups& modified) {
                                 // Marks one group and changes another before it throws, so both
                                 // the mark and the change have to be taken back: no location.json
                                 // may appear, and a must still be there for the next converter.
                                 modified.Add(SaveGroupKind::Location);
                                 (*trees.Find(SaveGroupKind::Global))->RemoveNode("a");
                                 throw Engine::KeyNotFoundError("no b");
                             } };
    const TestConverter good { { 1, 2, 0 }, [](const SaveTrees& trees, ModifiedGroups& modified) {
                                  modified.Add(SaveGroupKind::Global);
                                  (*trees.Find(SaveGroupKind::Global))->SetValue("c", 1);
                              } };
    // The version rises to 1.2.0 although the step to 1.1.0 failed, which is why the copy of the
    // old files matters.
    EXPECT_THAT(Start("1.2.0", { bad, good }),
        ElementsAre("Converting saves for application version 1.2.0. Current save version is 1.0.0.",
            "Error while convert to version 1.1.0", "no b",
            "The saves were converted only in part. A copy of the old ones is kept.", "New saves version is 1.2.0."));
    EXPECT_EQ(ReadCompact("global.json"), R"({"a":5,"c":1})");
    EXPECT_FALSE(_files.Exists("location.json"));
    EXPECT_EQ(_files.Read("global.json.unconverted-1"), R"({"a":5})");
}

TEST_F(SaveConversionSystemTest, ALostOrDamagedVersionDoesNotEmptyTheSaves)
{
    // Would remove the node if it ran. Its version is below that of the application, so it would
    // be chosen if an unknown version were taken for the oldest one.
    const TestConverter emptying { { 0, 1, 0 }, [](const SaveTrees& trees, ModifiedGroups& modified) {
                                      (*trees.Find(SaveGroupKind::Global))->RemoveNode("a");
                                      modified.Add(SaveGroupKind::Global);
                                  } };
    Start("1.0.0");
    Write("global.json", R"({"a":5})");
    // A folder with saves but without a version is told apart from a first start, which would log
    // only the new version.
    std::filesystem::remove(_folder.Path / "version.json");
    const std::string unknown = "The version of the saves can't be read. They are taken as they are.";
    EXPECT_THAT(Start("1.0.0", { emptying }), ElementsAre(unknown, "New saves version is 1.0.0."));

    // Without this, the write below would keep the good version file as the previous one, and the
    // version could be read from there.
    _files.Delete("version.json");
    Write("version.json", R"({"version":)");
    EXPECT_THAT(Start("1.0.0", { emptying }),
        ElementsAre(
            testing::StartsWith("The save file version.json is damaged"), unknown, "New saves version is 1.0.0."));
    EXPECT_EQ(_files.Read("global.json"), R"({"a":5})");
}

TEST_F(SaveConversionSystemTest, ImportedSavesAreConvertedToo)
{
    SaveSession game(_folder.Path, "1.2.0");
    game.Converters->All = { { { 1, 1, 0 }, [](const SaveTrees& trees, ModifiedGroups& modified) {
                                  modified.Add(SaveGroupKind::Global);
                                  (*trees.Find(SaveGroupKind::Global))->SetValue("b", 1);
                              } } };
    game.Start();
    Engine::ZipArchive old;
    // The archive brings its own version, and that one counts, not the 1.2.0 which the folder has
    // had since the start. The converter for 1.1.0 lies between the two, so it adds b.
    old.Write("version.json", R"({"version":"1.0.0"})");
    old.Write("global.json", R"({"a":5})");
    game.Manager->ImportFiles(old);
    EXPECT_EQ(ReadCompact("global.json"), R"({"a":5,"b":1})");
    _log.Take();
}

TEST_F(SaveConversionSystemTest, ANodeStaysWhenItsNewGroupIsMissing)
{
    SaveTrees trees;
    trees.Add(SaveGroupKind::Global, std::make_unique<DictionaryNode>());
    auto& root = **trees.Find(SaveGroupKind::Global);
    root.SetValue("a", 1);
    ModifiedGroups modified;
    using Utils = SaveConvertationUtils;
    // The trees have no Settings root, so the node must not be taken out of its old place before
    // the new one is known to exist.
    Utils::MoveNode(trees, modified, { SaveGroupKind::Global, "a" }, { SaveGroupKind::Settings, "a" });
    EXPECT_TRUE(root.Contains("a"));
    // The source x.a does not exist. This passes without a message and creates neither x nor b, so
    // the count stays at 1.
    Utils::MoveNode(trees, modified, { SaveGroupKind::Global, "x.a" }, { SaveGroupKind::Global, "b" });
    EXPECT_EQ(root.GetCount(), 1u);
    EXPECT_TRUE(modified.IsEmpty());
    EXPECT_THAT(_log.Take(), ElementsAre("The saves have no group Settings to move a node to."));
}

TEST_F(SaveConversionSystemTest, ANodeCanMoveBelowItsOldName)
{
    SaveTrees trees;
    trees.Add(SaveGroupKind::Global, std::make_unique<DictionaryNode>());
    auto& root = **trees.Find(SaveGroupKind::Global);
    root.SetValue("a", 1);
    ModifiedGroups modified;
    // The new path runs through the old name, so a changes from the value 1 to a dictionary that
    // holds it. Removing the old node after the new one is set would take a.b along with it.
    SaveConvertationUtils::MoveNode(trees, modified, { SaveGroupKind::Global, "a" }, { SaveGroupKind::Global, "a.b" });
    EXPECT_EQ(root.GetDictionary("a").GetValue<int>("b"), 1);
}

}
