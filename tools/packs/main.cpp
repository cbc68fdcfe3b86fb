// Packs the content that the game gets later, as content/packs/ says it:
//
//   packs <content> <what the build has made of it> <folder for the packs>
//
// A pack is <pack>.zip, made from the folder <pack>, where its pictures lie already. Both hold
//   packs/files.json   each other file with its path, size and SHA-256 digest
// and beside the packs lies
//   packs.json         each pack with its name, size and SHA-256 digest

#include "engine/content/PackStore.h"
#include "engine/content/PackTable.h"
#include "engine/platform/Digest.h"
#include "engine/platform/ZipArchive.h"

#include <fstream>
#include <iostream>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

using namespace Morvane::Engine;
namespace fs = std::filesystem;

namespace {

std::string Read(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    return { std::istreambuf_iterator<char>(file), {} };
}

void Write(const fs::path& path, const std::string& content)
{
    fs::create_directories(path.parent_path());
    if (!(std::ofstream(path, std::ios::binary) << content).flush())
        throw std::runtime_error(path.string() + ": cannot be written");
}

/// By path: all files below a folder that a pack may hold.
std::map<std::string, fs::path> FindFiles(const fs::path& folder)
{
    std::map<std::string, fs::path> files;
    for (const auto& file : fs::recursive_directory_iterator(folder))
        if (PackStore::MayHold(file.path()))
            files.emplace(file.path().lexically_relative(folder), file.path());
    return files;
}

/// Each item in a line of its own.
class JsonList {
public:
    explicit JsonList(const std::string& name) { _text << "{ \"" << name << "\": ["; }

    void Add(const std::string& key, const std::string& name, const std::string& content)
    {
        _text << (_isEmpty ? "" : ",") << "\n  { \"" << key << "\": \"" << name << "\", \"size\": " << content.size()
              << ", \"digest\": \"" << ComputeSha256(content) << "\" }";
        _isEmpty = false;
    }
    std::string Finish() const { return _text.str() + " ] }\n"; }

private:
    std::ostringstream _text;
    bool _isEmpty = true;
};

/// Each line of the lists must name something, if only a drawing.
void CheckTable(const PackTable& table, const std::map<std::string, fs::path>& files, const fs::path& content)
{
    std::vector<std::string> paths;
    for (const auto& [path, file] : files)
        paths.push_back(path);
    for (const auto& drawing : fs::recursive_directory_iterator(content / "pictures"))
        paths.push_back(drawing.path().lexically_relative(content));
    table.CheckAllUsed(paths);
}

std::string Pack(const fs::path& folder, const std::map<std::string, fs::path>& sources)
{
    for (const auto& part : fs::directory_iterator(folder))
        if (part.path().filename() != "pictures")
            fs::remove_all(part);
    for (const auto& [path, source] : sources)
        Write(folder / path, Read(source));

    ZipArchive archive;
    JsonList list("files");
    for (const auto& [path, file] : FindFiles(folder)) {
        const auto content = Read(file);
        list.Add("path", path, content);
        archive.Write(path, content);
    }
    Write(folder / PackStore::FilesName, list.Finish());
    archive.Write(PackStore::FilesName, list.Finish());
    return archive.Pack();
}

}

int main(int count, char** arguments)
try {
    if (count != 4) {
        std::cerr << "packs <content> <what the build has made of it> <folder for the packs>\n";
        return 2;
    }
    const PackTable table(arguments[1]);
    const fs::path target = arguments[3];
    std::map<std::string, std::map<std::string, fs::path>> packs;
    for (const auto& name : table.GetPacks())
        packs[name];
    fs::create_directories(target);
    for (const auto& former : fs::directory_iterator(target))
        if (!packs.contains(former.path().stem()))
            fs::remove_all(former);
    const auto leaveOut = [](std::map<std::string, fs::path>& files, const std::string& folder) {
        std::erase_if(files, [&](const auto& file) { return file.first.starts_with(folder + '/'); });
    };
    auto files = FindFiles(arguments[1]);
    leaveOut(files, "models");
    leaveOut(files, "sounds");
    files.merge(FindFiles(arguments[2]));
    leaveOut(files, "pictures"); // they lie in the packs already
    CheckTable(table, files, arguments[1]);
    for (const auto& [path, file] : files)
        if (const auto pack = table.FindPack(path); !pack.empty())
            packs[pack].emplace(path, file);

    JsonList list("packs");
    for (const auto& [name, sources] : packs) {
        fs::create_directories(target / name);
        const auto packed = Pack(target / name, sources);
        Write(target / (name + ".zip"), packed);
        list.Add("name", name, packed);
    }
    Write(target / PackStore::ListName, list.Finish());
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
