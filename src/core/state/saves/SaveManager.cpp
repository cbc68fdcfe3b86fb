#include "core/state/saves/SaveManager.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Guarded.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "core/state/DeserializationState.h"
#include "core/state/INodeSerializer.h"
#include "core/state/SerializationState.h"
#include "core/state/saves/SaveConversionSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/synchronizers/NodeCasts.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/DataFolder.h"

#include <algorithm>
#include <fmt/format.h>

namespace Morvane::Core {

REGISTER_TYPE(SaveManager);

void SaveManager::Describe(Engine::TypeBuilder<SaveManager>& type)
{
    constexpr int AfterEverybodyElse = 1000;
    type.Field("_pathes", &SaveManager::_pathes).ApplicationOrder(AfterEverybodyElse);
}

void SaveManager::InjectDependencies(DependencyContainer& container)
{
    _serializer = container.Resolve<INodeSerializer>();
    _saveConversionSystem = container.Resolve<SaveConversionSystem>();
    _lowMemoryNotificationSystem = container.Resolve<LowMemoryNotificationSystem>();
}

void SaveManager::Init()
{
    _folder = std::make_unique<Engine::FileFolder>(Engine::DataFolder::Get());
    _lowMemoryNotificationSystem->AddLowMemoryWarningHandler(
        { this, &SaveManager::OnLowMemoryWarning }, LowMemoryNotificationSystem::NotificationOrder::Default);
    _saveConversionSystem->ConvertSaves(GetGroups());
}

void SaveManager::Dispose()
{
    Guarded(this, [this] { Save(); });
    _saveGroups.Clear();
    _folder.reset();
}

void SaveManager::OnApplicationPaused(bool isPaused)
{
    if (isPaused)
        Save();
}

/// At a desk windows are seldom minimised, and nothing else may come before the game is ended.
void SaveManager::OnApplicationFocused(bool isFocused)
{
    if (!isFocused)
        Save();
}

void SaveManager::OnLowMemoryWarning(MemoryWarningSeverity) { Save(); }

void SaveManager::RegisterGroup(SaveGroup& group)
{
    if (!_saveGroups.Add(group.GetGroup(), Engine::Ref(group)))
        throw Engine::ArgumentError("Group " + Engine::GetEnumName(group.GetGroup()) + " is already registered.");
}

void SaveManager::UnregisterGroup(SaveGroup& group)
{
    const auto* registered = _saveGroups.Find(group.GetGroup());
    if (!registered || registered->Get() != &group)
        return;
    Guarded(this, [this] { Save(); });
    _saveGroups.Remove(group.GetGroup());
}

void SaveManager::Load(SaveGroup& group, Engine::Event<> loaded)
{
    std::unique_ptr<DictionaryNode> root;
    Guarded(this, [&] { root = LoadTree(group.GetGroup()); });
    group.GetUnknownElements().Clear();
    if (root) {
        DeserializationState state(*root, &group.GetUnknownElements());
        group.Sync(state);
    }
    group.OnStateInitialized();
    loaded.Raise();
}

void SaveManager::Save()
{
    if (!_serializer)
        throw Engine::InvalidOperationError("Can't save because serializer doesn't exist.");
    if (_isSaveLocked)
        return;
    Saving.Raise();
    std::exception_ptr firstError;
    for (const auto& [kind, group] : _saveGroups) {
        try {
            Save(*group);
        } catch (...) {
            if (!firstError)
                firstError = std::current_exception();
        }
    }
    if (firstError)
        std::rethrow_exception(firstError);
}

void SaveManager::Save(SaveGroup& group)
{
    SerializationState state(&group.GetUnknownElements());
    group.Sync(state);
    if (group.HasFailed() && !_keptFiles.Contains(group.GetGroup())) {
        KeepCopy(group.GetGroup(), "incomplete");
        _keptFiles.Add(group.GetGroup());
    }
    SaveTree(group.GetGroup(), state.GetRoot());
}

void SaveManager::SaveTree(Group group, const DictionaryNode& root)
{
    _folder->Write(GetSavePath(group), _serializer->Serialize(root));
}

std::unique_ptr<DictionaryNode> SaveManager::LoadTree(Group group, const Engine::BaseFileFolder& folder) const
{
    const std::string& path = GetSavePath(group);
    if (!folder.Exists(path))
        return nullptr;
    return TakeDictionary(_serializer->Deserialize(folder.Read(path)));
}

std::unique_ptr<DictionaryNode> SaveManager::LoadTree(Group group)
{
    const std::string& path = GetSavePath(group);
    // Without its version, a folder counts as one of the very first release.
    if (group == Group::Version && !HasFile(group))
        _folder->RestorePrevious(path);
    for (;;) {
        try {
            return LoadTree(group, *_folder);
        } catch (const Engine::Error& error) {
            const std::string copy = _folder->KeepCopy(path, "damaged");
            const bool hasPrevious = _folder->RestorePrevious(path);
            if (!hasPrevious)
                _folder->Delete(path);
            Engine::Log::Error(fmt::format("The save file {} is damaged: {}. It is kept as {}; {}.", path, error.what(),
                                   copy, hasPrevious ? "its previous content is loaded" : "there is no other"),
                this);
        }
    }
}

void SaveManager::KeepCopy(Group group, std::string_view reason)
{
    if (_folder->Exists(GetSavePath(group)))
        _folder->KeepCopy(GetSavePath(group), reason);
}

void SaveManager::BackUp(Group group) { _folder->BackUp(GetSavePath(group)); }

bool SaveManager::HasFiles(const std::vector<Group>& excludes) const
{
    return std::ranges::any_of(_pathes, [&](const auto& path) {
        return std::ranges::find(excludes, path.first) == excludes.end() && _folder->Exists(path.second);
    });
}

void SaveManager::ClearData()
{
    for (const auto& [group, path] : _pathes)
        _folder->Delete(path);
}

void SaveManager::ExportFiles(Engine::BaseFileFolder& output, const std::vector<Group>& excludes) const
{
    for (const auto& [group, path] : _pathes)
        if (std::ranges::find(excludes, group) == excludes.end() && _folder->Exists(path))
            output.Write(path, _folder->Read(path));
}

void SaveManager::ImportFiles(const Engine::BaseFileFolder& input)
{
    for (const Group group : GetGroups())
        Guarded(this, [&] {
            if (const auto root = LoadTree(group, input))
                SaveTree(group, *root);
        });
    _saveConversionSystem->ConvertSaves(GetGroups());
}

}
