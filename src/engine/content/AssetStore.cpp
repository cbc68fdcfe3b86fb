#include "engine/content/AssetStore.h"

#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/content/ContentParser.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Template.h"
#include "engine/content/TreeReader.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/Picture.h"
#include "engine/sound/Sound.h"

#include <fstream>
#include <iterator>
#include <md5.h>

namespace Morvane::Engine {

namespace {

    std::string ReadWholeFile(const std::filesystem::path& file)
    {
        std::ifstream stream(file, std::ios::binary);
        return { std::istreambuf_iterator<char>(stream), {} };
    }

    /// An asset without a GUID of its own has one that follows from its path.
    std::string MakeGuid(const std::string& path)
    {
        char digest[MD5_DIGEST_STRING_LENGTH];
        MD5Data(reinterpret_cast<const uint8_t*>(path.data()), path.size(), digest);
        const std::string text = digest;
        return text.substr(0, 8) + "-" + text.substr(8, 4) + "-" + text.substr(12, 4) + "-" + text.substr(16, 4) + "-" +
            text.substr(20);
    }

    /// The text of a member near the top of a file, without reading the whole of it.
    std::string PeekMember(const std::string& text, const std::string& name)
    {
        const size_t place = text.find("\"" + name + "\"");
        if (place == text.npos || place > 600)
            return {};
        const size_t begin = text.find('"', place + name.size() + 2);
        return text.substr(begin + 1, text.find('"', begin + 1) - begin - 1);
    }

}

std::filesystem::path AssetStore::_folder;

AssetStore::AssetStore() = default;

const std::filesystem::path& AssetStore::GetFolder()
{
    if (_folder.empty())
        _folder = BuiltContent::GetFolder() / "../../../content";
    return _folder;
}

void AssetStore::SetFolder(std::filesystem::path folder) { _folder = std::move(folder); }

void AssetStore::BuildIndex()
{
    if (std::exchange(_isIndexBuilt, true))
        return;
    std::error_code error;
    for (const auto& file : std::filesystem::recursive_directory_iterator(GetFolder(), error)) {
        if (file.path().extension() != ".json")
            continue;
        const std::string path = file.path().lexically_relative(GetFolder()).replace_extension().generic_string();
        const std::string text = ReadWholeFile(file.path());
        _index.emplace(path, path);
        if (const auto address = PeekMember(text, "address"); !address.empty())
            _index.emplace(address, path);
        const auto guid = PeekMember(text, "guid");
        _index.emplace(guid.empty() ? MakeGuid(path) : guid, path);
    }
}

std::optional<std::string> AssetStore::FindPath(const std::string& name)
{
    if (_assets.contains(name))
        return name;
    BuildIndex();
    const auto found = _index.find(name);
    return found == _index.end() ? std::nullopt : std::optional(found->second);
}

std::vector<std::string> AssetStore::GetPathsBelow(const std::string& folder)
{
    BuildIndex();
    std::vector<std::string> paths;
    for (const auto& [name, path] : _index)
        if (name == path && path.starts_with(folder + "/"))
            paths.push_back(path);
    return paths;
}

std::string AssetStore::Suggest(const std::string& name)
{
    BuildIndex();
    std::vector<std::string> known;
    for (const auto& [each, path] : _index)
        if (each == path)
            known.push_back(path);
    return ContentReader::Suggest(name, known);
}

std::shared_ptr<Asset> AssetStore::Load(const std::string& name)
{
    if (const auto loaded = _assets.find(name); loaded != _assets.end())
        return loaded->second;
    if (auto foreign = LoadForeign(name))
        return _assets[name] = foreign;
    const auto path = FindPath(name);
    if (!path)
        return nullptr;
    if (const auto loaded = _assets.find(*path); loaded != _assets.end())
        return loaded->second;
    const auto file = ReadFile(*path);
    return file ? Make(*path, *file) : nullptr;
}

std::shared_ptr<Asset> AssetStore::LoadForeign(const std::string& path)
{
    if (path.starts_with("pictures/"))
        return Atlas::Current().Find(path).GetShared();
    if (path.starts_with("sounds/"))
        return Sound::Load(BuiltContent::GetFolder() / (path + ".wav"));
    return nullptr;
}

std::optional<ContentValue> AssetStore::ReadFile(const std::string& path)
{
    try {
        return ContentParser::Parse(ReadWholeFile(GetFolder() / (path + ".json")));
    } catch (const JsonError& error) {
        Log::Error(path + ":" + std::to_string(error.Line) + ":" + std::to_string(error.Column) + ": " + error.what());
        return std::nullopt;
    }
}

std::shared_ptr<Asset> AssetStore::LoadText(const std::string& path, const std::string& text)
{
    return Make(path, ContentParser::Parse(text));
}

void AssetStore::Add(const std::string& path, std::shared_ptr<Asset> asset)
{
    asset->SetPath(path);
    if (asset->GetGuid().empty())
        asset->SetGuid(MakeGuid(path));
    _index.emplace(asset->GetGuid(), path);
    _assets[path] = std::move(asset);
}

std::shared_ptr<Asset> AssetStore::Make(const std::string& path, const ContentValue& file)
{
    TreeReader reader(path);
    try {
        const auto* typeName = file.Find("type");
        if (!typeName)
            throw ContentError(file, "\"type\" is missing");
        const auto* guid = file.Find("guid");
        const auto finish = [&](const std::shared_ptr<Asset>& asset) {
            if (guid)
                asset->SetGuid(guid->AsText());
            Add(path, asset);
        };

        if (typeName->AsText() == "Template") {
            const auto* object = file.Find("object");
            if (!object)
                throw ContentError(file, "\"object\" is missing");
            auto asset = std::make_shared<Template>(reader.Read(*object));
            finish(asset);
            return asset;
        }

        const Type* type = Type::Find(typeName->AsText());
        if (!type)
            throw ContentError(
                *typeName, "unknown class " + ContentReader::Suggest(typeName->AsText(), Type::GetRegisteredNames()));
        const std::shared_ptr<Object> made = type->Create();
        const auto asset = std::dynamic_pointer_cast<Asset>(made);
        if (!asset)
            throw ContentError(*typeName, type->Name + " is no asset");
        finish(asset); // before its fields: assets may refer to each other
        ReadFields(static_cast<Object*>(asset.get()), *type, file, reader);
        asset->OnLoaded();
        return asset;
    } catch (const ContentError& error) {
        reader.Report(error);
        return nullptr;
    }
}

void AssetStore::LoadLater(std::string name, Handler<const std::shared_ptr<Asset>&> loaded)
{
    _awaited.push_back({ std::move(name), std::move(loaded) });
}

void AssetStore::OnArrivals()
{
    for (const auto& [name, loaded] : std::exchange(_awaited, {})) {
        try {
            loaded(Load(name));
        } catch (...) {
            Log::CurrentException(this);
        }
    }
}

Scene* AssetStore::OpenScene(const std::string& path)
{
    const auto found = FindPath(path);
    if (!found) {
        Log::Error("There is no scene " + Suggest(path));
        return nullptr;
    }
    const auto file = ReadFile(*found);
    if (!file)
        return nullptr;
    TreeReader reader(*found);
    const auto* objects = file->Find("objects");
    if (!objects) {
        reader.Report(ContentError(*file, "a scene needs \"objects\""));
        return nullptr;
    }
    World& world = World::Current();
    Scene& scene = world.CreateScene(found->substr(found->rfind('/') + 1), *found);
    world.Open(scene, reader.ReadAll(objects->AsList()));
    return &scene;
}

}
