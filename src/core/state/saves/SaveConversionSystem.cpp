/*
 * Compares the version stored with the saves to the application's and, when the saves are older,
 * runs the converters over the trees in memory. Each converter works on what the one before has
 * left, and one that throws is rolled back while the next ones still run. The modified trees then
 * go to the save manager in one write with the new version, so data and version change together.
 * The version is raised even after a partial conversion, so the failed step isn't tried again at
 * the next start.
 */
#include "core/state/saves/SaveConversionSystem.h"

#include "core/state/saves/SaveManager.h"
#include "core/state/synchronizers/NodeCasts.h"
#include "engine/ApplicationVersion.h"
#include "engine/Log.h"

#include <algorithm>
#include <fmt/format.h>

namespace Morvane::Core {

static constexpr std::string_view VersionId = "version";

SaveConversionSystem::SaveConversionSystem(
    Engine::Ref<SaveManager> saveManager, std::shared_ptr<IConvertersFactory> convertersFactory)
    : SaveConversionSystem(saveManager, std::move(convertersFactory), SaveVersion(Engine::ApplicationVersion))
{
}

SaveConversionSystem::SaveConversionSystem(Engine::Ref<SaveManager> saveManager,
    std::shared_ptr<IConvertersFactory> convertersFactory, SaveVersion applicationVersion)
    : _saveManager(saveManager)
    , _convertersFactory(std::move(convertersFactory))
    , _applicationVersion(applicationVersion)
{
}

void SaveConversionSystem::ConvertSaves(const std::vector<SaveGroupKind>& groups)
{
    const auto saveVersion = ReadVersion();
    SaveTrees changed;
    if (!saveVersion) {
        // To take them for the oldest ones would empty them.
        Engine::Log::Error("The version of the saves can't be read. They are taken as they are.");
    } else {
        // Saves that differ from the application only in the revision count as up to date, and
        // their version file stays as it is.
        if (CompareVersion(*saveVersion, Engine::LogLevel::Error) >= 0)
            return;
        // Without files ReadVersion gives 0.0.0; there is nothing to convert then, and only the
        // version is written.
        if (_saveManager->HasFiles())
            changed = Convert(*saveVersion, groups);
    }
    auto version = std::make_unique<DictionaryNode>();
    version->SetValue(VersionId, _applicationVersion.ToText());
    changed.Add(SaveGroupKind::Version, std::move(version));
    _saveManager->Write(changed);
    Engine::Log::Information(fmt::format("New saves version is {}.", _applicationVersion.ToText()));
}

bool SaveConversionSystem::CheckSavesCompatible(const Engine::BaseFileFolder& folder) const
{
    // A folder without a version file counts as compatible. Errors in reading one aren't caught
    // here, unlike in ReadVersion.
    const auto root = _saveManager->LoadTree(SaveGroupKind::Version, folder);
    return !root ||
        CompareVersion(SaveVersion(root->GetValue<std::string>(VersionId)), Engine::LogLevel::Information) <= 0;
}

std::optional<SaveVersion> SaveConversionSystem::ReadVersion() const
{
    if (!_saveManager->HasFiles())
        return SaveVersion(0, 0, 0);
    // Outside the try, so that a failing disk reaches the caller instead of passing for an
    // unreadable version.
    const auto root = _saveManager->LoadTree(SaveGroupKind::Version);
    // There are files, but none that tells their version. A damaged version file without a
    // replacement ends here too, as LoadTree has deleted it.
    if (!root)
        return {};
    try {
        return SaveVersion(root->GetValue<std::string>(VersionId));
    } catch (const Engine::Error&) {
        return {};
    }
}

int SaveConversionSystem::CompareVersion(const SaveVersion& saveVersion, Engine::LogLevel level) const
{
    const int order = saveVersion.CompareWithoutRevision(_applicationVersion);
    const std::string text = fmt::format("Found saves with higher version: saves from {}, application is {}",
        saveVersion.ToText(), _applicationVersion.ToText());
    if (order > 0 && level == Engine::LogLevel::Error)
        Engine::Log::Error(text);
    else if (order > 0)
        Engine::Log::Information(text);
    return order;
}

SaveTrees SaveConversionSystem::Convert(const SaveVersion& saveVersion, const std::vector<SaveGroupKind>& groups)
{
    Engine::Log::Information(fmt::format("Converting saves for application version {}. Current save version is {}.",
        _applicationVersion.ToText(), saveVersion.ToText()));
    auto converters = _convertersFactory->CreateConverters(saveVersion, _applicationVersion);
    // With targets 1.4.0, 1.2.0 and 1.3.0 they run as 1.2.0, 1.3.0, 1.4.0. Converters to the same
    // version keep the factory's order.
    std::ranges::stable_sort(converters, {}, [](const auto& converter) { return converter->GetVersion(); });

    SaveTrees trees = LoadTrees(groups);
    ModifiedGroups modified;
    bool isComplete = true;
    for (const auto& converter : converters)
        isComplete &= RunConverter(*converter, trees, modified);
    if (!isComplete)
        Engine::Log::Error("The saves were converted only in part. A copy of the old ones is kept.");
    // The files still hold the old content here, as ConvertSaves writes only afterwards. All
    // groups are copied, not just the modified ones, so that the copies belong together.
    if (!isComplete || !modified.IsEmpty())
        for (const auto& [group, root] : trees)
            _saveManager->KeepCopy(group, "unconverted");
    SaveTrees changed;
    // Trees that no converter has marked are dropped, with whatever was changed in them.
    for (const SaveGroupKind group : modified)
        changed.Add(group, std::move(*trees.Find(group)));
    return changed;
}

SaveTrees SaveConversionSystem::LoadTrees(const std::vector<SaveGroupKind>& groups)
{
    SaveTrees trees;
    for (const SaveGroupKind group : groups) {
        if (group == SaveGroupKind::Version)
            continue;
        auto root = _saveManager->LoadTree(group);
        // Converters get an empty tree instead of null, and so can fill a group that had no file.
        trees.Add(group, root ? std::move(root) : std::make_unique<DictionaryNode>());
    }
    return trees;
}

bool SaveConversionSystem::RunConverter(ISaveConverter& converter, SaveTrees& trees, ModifiedGroups& modified)
{
    SaveTrees before;
    // All trees are cloned for each converter, since one may have changed several before it
    // throws.
    for (const auto& [group, root] : trees)
        before.Add(group, TakeDictionary(root->Clone()));
    const ModifiedGroups modifiedBefore = modified;
    try {
        converter.ConvertSaves(trees, modified);
        return true;
    } catch (...) {
        Engine::Log::Error("Error while convert to version " + converter.GetVersion().ToText());
        Engine::Log::CurrentException();
    }
    trees = std::move(before);
    // The marks go back with the trees, or a group that only the failed converter has marked would
    // be written.
    modified = modifiedBefore;
    return false;
}

}
