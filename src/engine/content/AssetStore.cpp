/*
 * Finds content by name and keeps each loaded asset under its path, so that a second request gives
 * the same object. A load looks at the kept assets, then the built content, then the JSON files
 * that the index knows; a null entry marks one that failed, which is neither tried nor logged
 * again. Assets enter the map before their fields are read, since these may lead back to them.
 * Later loads wait for OnArrivals, which also clears assets from before a restart and lets go of
 * what was loaded for scenes that are gone.
 */
#include "engine/content/AssetStore.h"

#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/content/ContentParser.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Template.h"
#include "engine/content/TextTable.h"
#include "engine/content/TreeReader.h"

#include <algorithm>

namespace Morvane::Engine {

AssetStore::AssetStore()
    : _index(GetFolder())
{
}

/// Gives up what the fields hold.
static void ClearFields(Asset& asset)
{
    const auto* type = Type::Find(GetTypeName(typeid(asset)));
    if (!type || type->Fields.empty())
        return;
    // Copies the fields of a fresh object over the asset's own, which drops the references they
    // held and so breaks circles.
    if (const auto empty = type->Create())
        for (const auto& field : type->Fields)
            field->Copy(empty.get(), static_cast<Object*>(&asset));
}

AssetStore::~AssetStore()
{
    // Weak references, so that this list doesn't keep the assets alive itself; one that survives
    // the clearing below has another holder.
    std::map<std::string, std::weak_ptr<Asset>> ofScenes;
    for (const auto& [path, scenes] : _ofScenes)
        if (const auto asset = _assets.find(path); asset != _assets.end())
            ofScenes[path] = asset->second;
    // Assets may refer to each other in circles, and would keep each other alive.
    Forget();
    ClearFormer();
    for (const auto& [path, asset] : ofScenes)
        if (!asset.expired())
            Log::Error("Asset " + path + " is not released before AssetStore dispose.");
}

void AssetStore::Forget()
{
    // The assets move to _former, because somebody may still use them until ClearFormer runs.
    // Failed ones are dropped, so that they are tried again.
    for (auto& [path, asset] : std::exchange(_assets, {}))
        if (asset)
            _former.push_back(std::move(asset));
    _ofScenes.clear();
    _held.clear();
}

void AssetStore::ClearFormer()
{
    for (const auto& asset : std::exchange(_former, {}))
        ClearFields(*asset);
}

void AssetStore::StartAgain()
{
    Forget();
    _index = ContentIndex(GetFolder());
}

std::filesystem::path AssetStore::GetFolder()
{
    // For a program at p/build/bin/game the built folder is p/build/bin/content; three steps up
    // lead to p, and the result is p/content.
    return _folder.empty() ? BuiltContent::GetFolder() / "../../../content" : _folder;
}

std::optional<std::string> AssetStore::FindPath(const std::string& name)
{
    // The map is asked too, since an asset put there by Add may have no file.
    if (_assets.contains(name) || _index.HasFile(name))
        return name;
    const auto* path = _index.FindNamed(name);
    return path ? std::optional(*path) : std::nullopt;
}

std::string AssetStore::FindGuid(const std::string& name)
{
    const auto path = FindPath(name);
    if (!path)
        return "";
    const auto known = _assets.find(*path);
    return known != _assets.end() && known->second ? known->second->GetGuid() : _index.FindGuid(*path);
}

std::vector<std::string> AssetStore::GetPathsBelow(const std::string& folder)
{
    std::vector<std::string> paths;
    for (const auto& path : _index.GetPaths())
        if (folder.empty() || path.starts_with(folder + "/"))
            paths.push_back(path);
    return paths;
}

std::vector<std::string> AssetStore::GetPathsOf(const Type& type)
{
    std::vector<std::string> found;
    for (const auto& [name, paths] : _index.GetPathsByType()) {
        const Type* each = Type::Find(name);
        // IsInstance needs an object to look at, so one of each class is made; that is how derived
        // classes are found. Classes that give no object are passed over.
        const auto sample = each ? each->Create() : nullptr;
        if (sample && type.IsInstance && type.IsInstance(*sample))
            found.insert(found.end(), paths.begin(), paths.end());
    }
    std::ranges::sort(found);
    return found;
}

std::string AssetStore::Suggest(const std::string& wrong)
{
    auto known = _index.GetPaths();
    for (const auto& path : BuiltContent::GetPaths())
        known.push_back(path);
    return ContentReader::Suggest(wrong, known);
}

std::shared_ptr<Asset> AssetStore::Load(const std::string& name)
{
    if (const auto known = _assets.find(name); known != _assets.end())
        return known->second;
    try {
        if (auto built = BuiltContent::Find(name)) {
            Add(name, built);
            return built;
        }
    } catch (const Error& error) {
        Log::Error(error.what());
        return _assets[name] = nullptr;
    }
    const auto path = FindPath(name);
    if (!path)
        return nullptr;
    // The name may have been a GUID, while the map goes by path; without this second look the
    // asset would be made twice.
    if (const auto known = _assets.find(*path); known != _assets.end())
        return known->second;
    const auto file = ReadFile(*path);
    return file ? Make(*path, *file) : _assets[*path] = nullptr;
}

std::optional<ContentValue> AssetStore::ReadFile(const std::string& path) const
{
    try {
        auto file = ContentParser::Parse(_index.ReadFile(path + ".json"));
        if (!TextTable::IsOne(path)) // whose ids may have any name
            ContentIndex::CheckHead(file);
        if (_index.IsPackMissing())
            file.LeaveOut([this](const std::string& name) { return _index.IsMissing(name); });
        return file;
    } catch (const ContentError& error) {
        TreeReader(path).Report(error);
    } catch (const JsonError& error) {
        Log::Error(path + ":" + std::to_string(error.Line) + ":" + std::to_string(error.Column) + ": " + error.what());
    } catch (const IOError& error) {
        Log::Error(path + ": " + error.what());
    }
    return std::nullopt;
}

std::shared_ptr<Asset> AssetStore::LoadText(const std::string& path, const std::string& text)
{
    return Make(path, ContentParser::Parse(text));
}

void AssetStore::Add(const std::string& path, std::shared_ptr<Asset> asset)
{
    asset->SetPath(path);
    // A GUID from the file has been set before this; an asset without one gets one made from its
    // path.
    if (asset->GetGuid().empty())
        asset->SetGuid(ContentIndex::MakeGuid(path));
    _assets[path] = std::move(asset);
}

/// Takes over all fields that the classes of both have in common.
static void BuildOn(const ContentValue& baseName, Asset& asset, TreeReader& reader)
{
    const auto found = reader.FindAsset(baseName);
    Asset& base = *found;
    // Two files may name each other as base. While A is read it is in the map but incomplete; B,
    // loaded for it, finds A here and fails instead of copying half-read fields.
    if (!base.IsComplete())
        throw ContentError(baseName, "\"" + baseName.AsText() + "\" can't be the base: it needs this file itself");
    auto fields = Type::Get(typeid(base)).Fields;
    const auto& own = Type::Get(typeid(asset)).Fields;
    std::erase_if(fields, [&own](const auto& field) { return std::ranges::find(own, field) == own.end(); });
    if (fields.empty())
        throw ContentError(baseName, "\"" + baseName.AsText() + "\" has nothing in common with this file");
    for (const auto& field : fields)
        field->Copy(static_cast<Object*>(&base), static_cast<Object*>(&asset));
}

static void ReadSettings(Asset& asset, const ContentValue& file, TreeReader& reader)
{
    // The base comes first, so that what the file itself sets overrides it.
    if (const auto* base = file.Find("base"))
        BuildOn(*base, asset, reader);
    ReadFields(static_cast<Object*>(&asset), Type::Get(typeid(asset)), file, reader);
}

std::shared_ptr<Asset> AssetStore::Make(const std::string& path, const ContentValue& file)
{
    _assets[path] = nullptr; // whoever needs itself finds nothing
    TreeReader reader(path);
    try {
        if (TextTable::IsOne(path)) {
            Add(path, std::make_shared<TextTable>(file, reader));
            return _assets[path];
        }
        const auto asset = MakeEmpty(file, reader);
        if (const auto* guid = file.Find("guid"))
            asset->SetGuid(guid->AsText());
        asset->SetComplete(false);
        Add(path, asset); // before its fields: assets may refer to each other

        // MakeEmpty has already made a template's objects; Fill waits until the template is in the
        // map, where its own content can find it.
        if (dynamic_cast<const Template*>(asset.get()))
            reader.Fill();
        else if (file.Get("type").AsText() != "Scene") // whose objects are made when it is opened
            ReadSettings(*asset, file, reader);
        asset->SetComplete(true);
        asset->OnLoaded();
        return asset;
    } catch (const ContentError& error) {
        reader.Report(error);
    } catch (const Error& error) {
        Log::Error(path + ": " + error.what());
    }
    return _assets[path] = nullptr;
}

std::shared_ptr<Asset> AssetStore::MakeEmpty(const ContentValue& file, TreeReader& reader)
{
    const ContentValue& typeName = file.Get("type");
    if (typeName.AsText() == "Template")
        return std::make_shared<Template>(reader.Make(file.Get("object")));
    const Type& type = ContentReader::FindType(typeName);
    auto asset = std::dynamic_pointer_cast<Asset>(std::shared_ptr<Object>(type.Create()));
    if (!asset)
        throw ContentError(typeName, type.Name + " is no asset");
    return asset;
}

void AssetStore::LoadLater(std::string name, Handler<const std::shared_ptr<Asset>&> loaded)
{
    // A path may collect several scenes, and LetGoOfUnused normally waits until all of them are
    // gone. A name that isn't found is queued all the same; OnArrivals warns if it is still
    // unknown.
    if (const auto path = FindPath(name))
        _ofScenes[*path].insert(World::Current().GetActiveScene());
    _awaited.push_back({ std::move(name), std::move(loaded) });
}

void AssetStore::LetGoOfUnused()
{
    // After a request, open scenes no longer keep an asset; the request is used up here.
    const bool isAnyone = std::exchange(_isUnloading, false);
    std::erase_if(_ofScenes, [&](const auto& loaded) {
        const auto& [path, scenes] = loaded;
        if (!isAnyone && std::ranges::any_of(scenes, [](const auto& scene) { return bool(scene); }))
            return false;
        const auto asset = _assets.find(path);
        // A count of 1 is the map's own. Held assets have one more in _held; failed ones have 0
        // and stay, so that their error isn't logged again; one still awaited may not be in the
        // map yet.
        if (asset == _assets.end() || asset->second.use_count() != 1)
            return false;
        _assets.erase(asset);
        return true;
    });
}

void AssetStore::OnArrivals()
{
    ClearFormer(); // all who used them are gone by now
    if (_isUnloading || Clock::GetFrame() % 60 == 0) // it looks at all of them
        LetGoOfUnused();
    // The list is taken out first: a handler may call LoadLater, and what it asks for comes in the
    // next frame.
    for (const auto& [name, loaded] : std::exchange(_awaited, {})) {
        try {
            const auto asset = Load(name);
            if (!asset && !FindPath(name)) // a broken one has said why
                Log::Warning("There is no asset " + Suggest(name));
            loaded(asset);
        } catch (...) {
            Log::CurrentException(this);
        }
    }
}

Scene* AssetStore::OpenScene(const std::string& name)
{
    const auto path = FindPath(name);
    if (!path) {
        Log::Error("There is no scene " + Suggest(name));
        return nullptr;
    }
    // Read before the scene is created, so that a broken file leaves no empty scene in the world.
    auto objects = ReadScene(*path);
    if (!objects)
        return nullptr;
    World& world = World::Current();
    // "match3/scenes/Start" becomes "Start"; without a slash rfind gives npos, npos + 1 is 0, and
    // the whole path is the name.
    Scene& scene = world.CreateScene(path->substr(path->rfind('/') + 1), *path);
    world.Open(scene, std::move(*objects));
    return &scene;
}

std::optional<std::vector<std::unique_ptr<SceneObject>>> AssetStore::ReadScene(const std::string& path)
{
    // Reads the file on each call instead of asking the map, so that each opening gets objects of
    // its own.
    const auto file = ReadFile(path);
    if (!file)
        return std::nullopt;
    TreeReader reader(path);
    try {
        return reader.ReadAll(file->Get("objects").AsList());
    } catch (const ContentError& error) {
        reader.Report(error);
        return std::nullopt;
    }
}

}
