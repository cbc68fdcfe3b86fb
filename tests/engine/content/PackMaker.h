/*
 * Builds a zip and the matching pack list in memory, so that a test can hand out a complete pack
 * or one with chosen mistakes. Each Add extends both the inner file list and the contents; GetZip
 * joins them, and GetList describes that zip by size and SHA-256. Nothing is cached, so later
 * additions show in the next call.
 */
#pragma once

#include "engine/content/PackStore.h"
#include "engine/platform/Digest.h"
#include "engine/platform/ZipArchive.h"

#include <map>
#include <string>

namespace Morvane {

/// Makes packs, and mistakes in them.
class PackMaker {
public:
    explicit PackMaker(std::string name)
        : _name(std::move(name))
    {
    }

    void Add(const std::string& path, const std::string& content) { Add(path, content, content); }
    /// The list says it is something else than what is there.
    void Add(const std::string& path, const std::string& listed, const std::string& content)
    {
        // Adding a path twice lists it twice, while the contents keep only the last one.
        _list += (_list.empty() ? "" : ", ") + Describe("path", path, listed);
        _contents[path] = content;
    }

    std::string GetZip() const
    {
        Engine::ZipArchive archive;
        // A path skipped here stays in the list, so the pack then names a file that its archive
        // does not hold.
        for (const auto& [path, content] : _contents)
            if (path.find("..") == path.npos && !path.starts_with('/')) // which not even an archive takes
                archive.Write(path, content);
        archive.Write(Engine::PackStore::FilesName, R"({ "files": [ )" + _list + " ] }");
        return archive.Pack();
    }
    /// What lies beside it.
    std::string GetList() const { return R"({ "packs": [ )" + Describe("name", _name, GetZip()) + " ] }"; }
    std::map<std::string, std::string> GetFiles() const
    {
        // The zip is packed twice, once for its digest and once as the file, so the two fit only
        // if equal contents give equal bytes.
        return { { "packs.json", GetList() }, { _name + ".zip", GetZip() } };
    }
    Engine::PackInfo GetInfo() const { return Engine::PackInfo::ReadList(GetList()).front(); }

private:
    static std::string Describe(const std::string& key, const std::string& name, const std::string& content)
    {
        return "{ \"" + key + "\": \"" + name + "\", \"size\": " + std::to_string(content.size()) + ", \"digest\": \"" +
            Engine::ComputeSha256(content) + "\" }";
    }

    std::string _name;
    std::string _list;
    std::map<std::string, std::string> _contents;
};

}
