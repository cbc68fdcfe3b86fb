/*
 * Moves saves between the files, the registered groups and a writer that works while the game goes
 * on. Init must come before any group loads, since it opens the folder and has old saves
 * converted. From then on each look turns the groups into text and hands over what differs from
 * _handedOver, which therefore has to follow everything given to the writer. Save does the same
 * and waits for the disk. Once locked, this path stays closed for the rest of the run, but Write
 * still works, as the import needs it.
 */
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
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/FramePace.h"
#include "engine/platform/DataFolder.h"

#include <algorithm>
#include <fmt/format.h>

namespace Morvane::Core {

REGISTER_TYPE(SaveManager);

void SaveManager::Describe(Engine::TypeBuilder<SaveManager>& type)
{
    type.Field("_pathes", &SaveManager::_pathes).ApplicationOrder(Engine::ApplicationOrder::Saves);
}

void SaveManager::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_serializer, _saveConversionSystem, _lowMemoryNotificationSystem);
}

void SaveManager::Init()
{
    _folder = std::make_unique<Engine::FileFolder>(Engine::DataFolder::Get());
    _writer = std::make_unique<Engine::FileWriter>(*_folder);
    _lowMemoryNotificationSystem->AddLowMemoryWarningHandler(
        { this, &SaveManager::Save }, LowMemoryNotificationSystem::NotificationOrder::Default);
    try {
        for (const auto& [group, path] : _pathes)
            _folder->RemoveLeftovers(path);
        _saveConversionSystem->ConvertSaves(GetGroups());
    } catch (...) {
        // How far the files were brought up to date is unknown then, so nothing may be written
        // over them in this run.
        LeaveFilesAlone();
    }
}

void SaveManager::Dispose()
{
    Guarded(this, [this] { Save(); });
    // Comes after the last save, which would do nothing once locked.
    LockSaving();
    _saveGroups.Clear();
    // The writer was made on the folder, so it goes first.
    _writer.reset();
    _folder.reset();
}

void SaveManager::OnLateUpdate()
{
    const float secondsBetweenLooks = Engine::FramePace::IsResting ? 2 : 0.2f; // then nobody does anything to save
    // Unscaled, so that changes are found even while game time is slowed or stopped. At 60 frames
    // a second a look comes about every 12th frame.
    _secondsSinceLook += Engine::Clock::GetUnscaledDelta();
    if (_secondsSinceLook < secondsBetweenLooks || !_writer)
        return;
    _secondsSinceLook = 0;
    Guarded(this, [this] { HandOverChanges(); });
    LogFailure();
}

void SaveManager::LogFailure()
{
    const std::string failure = _writer->GetFailure();
    // The same failure is logged once, not at each look. After a success the stored text is empty,
    // so a failure that returns is logged again.
    if (!failure.empty() && failure != _loggedFailure)
        Engine::Log::Error("The game can't be saved: " + failure, this);
    _loggedFailure = failure;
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

void SaveManager::RegisterGroup(SaveGroup& group)
{
    if (!_saveGroups.Add(group.GetGroup(), Engine::Ref(group)))
        throw Engine::ArgumentError("Group " + Engine::GetEnumName(group.GetGroup()) + " is already registered.");
}

void SaveManager::UnregisterGroup(SaveGroup& group)
{
    const auto* registered = _saveGroups.Find(group.GetGroup());
    // A group that RegisterGroup has refused must not remove the one that holds its kind.
    if (!registered || registered->Get() != &group)
        return;
    // Saved while the group is still registered, since only registered groups are turned into
    // text.
    Guarded(this, [this] { Save(); });
    _saveGroups.Remove(group.GetGroup());
}

void SaveManager::Load(SaveGroup& group, Engine::Event<> loaded)
{
    group.GetUnknownElements().Clear();
    try {
        if (const auto root = LoadTree(group.GetGroup()))
            Read(group, *root);
    } catch (...) {
        LeaveFilesAlone();
    }
    // Reached without a file and after an error too: the objects are initialised with whatever
    // they have.
    group.OnStateInitialized();
    loaded.Raise();
}

void SaveManager::LeaveFilesAlone()
{
    Engine::Log::CurrentException(this);
    // Kept apart from the lock, which an import or ClearData sets too; only this flag makes
    // GetTrouble report NotWritten.
    _isToStay = true;
    LockSaving();
}

void SaveManager::Read(SaveGroup& group, DictionaryNode& root)
{
    DeserializationState state(root, &group.GetUnknownElements());
    group.Sync(state);
    if (group.HasFailed())
        ReadPrevious(group);
    // Elements that no object has claimed are kept, and MakeText writes them back, so that saving
    // doesn't drop them.
    for (const auto& [id, saved] : root)
        if (!group.Contains(id))
            group.GetUnknownElements().Add("", *saved);
}

/// For what can't be used although the file could be read.
void SaveManager::ReadPrevious(SaveGroup& group)
{
    // Copied first, as the next save replaces the file, perhaps without what the failed objects
    // had in it.
    KeepIncomplete(group.GetGroup());
    const auto previous = _folder->ReadPrevious(GetSavePath(group.GetGroup()));
    if (!previous)
        return;
    Guarded(this, [&] {
        const auto root = TakeDictionary(_serializer->Deserialize(*previous));
        // No unknown elements are collected here; they come from the current file, and older ones
        // would mix with them.
        DeserializationState state(*root);
        group.SyncFailed(state);
    });
}

void SaveManager::Save()
{
    if (!_serializer)
        throw Engine::InvalidOperationError("Can't save because serializer doesn't exist.");
    HandOverChanges();
    if (!_isSaveLocked)
        FinishWriting();
}

void SaveManager::HandOverChanges()
{
    if (_isSaveLocked)
        return;
    // Raised before any text is made, so that what listeners change now gets into this save.
    Saving.Raise();
    Engine::FileFolder::Contents changes;
    for (const auto& [kind, group] : _saveGroups) {
        // Objects don't report changes; the text itself is compared. An object must therefore give
        // the same text while it is unchanged, or its file is written at each look.
        std::string text = MakeText(*group);
        std::string& last = _handedOver[GetSavePath(kind)];
        // A path without an entry starts with an empty text, so its file is written at the first
        // look even if nothing has changed.
        if (last != text)
            changes[GetSavePath(kind)] = last = std::move(text);
    }
    // Covers files without a registered group as well, such as the version. One that still waits
    // for its first writing counts as missing and is handed over again.
    for (const auto& [path, text] : _handedOver)
        if (!_folder->Exists(path)) // somebody has removed it, perhaps with the whole folder
            changes[path] = text;
    if (!changes.empty())
        _writer->Write(std::move(changes));
}

std::string SaveManager::MakeText(SaveGroup& group)
{
    SerializationState state(&group.GetUnknownElements());
    group.Sync(state);
    group.GetUnknownElements().WriteBack("", state.GetRoot());
    // The new text isn't handed over yet, so the copy is made before it can replace the file.
    if (group.HasFailed())
        KeepIncomplete(group.GetGroup());
    return _serializer->Serialize(state.GetRoot());
}

SaveManager::Trouble SaveManager::GetTrouble() const
{
    // When both troubles hold, NotWritten wins. There is no writer before Init and after Dispose.
    if (_isToStay || (_writer && !_writer->GetFailure().empty()))
        return Trouble::NotWritten;
    return _isLost ? Trouble::Lost : Trouble::None;
}

void SaveManager::Write(const SaveTrees& trees)
{
    Engine::FileFolder::Contents files;
    // Noting the texts here lets HandOverChanges skip equal content and put back a removed version
    // file, which no group writes.
    for (const auto& [group, root] : trees)
        files[GetSavePath(group)] = _handedOver[GetSavePath(group)] = _serializer->Serialize(*root);
    _writer->Write(std::move(files));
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
    // A waiting text is newer than the file; without this a group loaded right after the
    // conversion could read its old content.
    if (const auto waiting = _writer->FindWaiting(path))
        return TakeDictionary(_serializer->Deserialize(*waiting));
    for (;;) {
        try {
            return LoadTree(group, *_folder);
        } catch (const Engine::IOError&) {
            // A disk error says nothing about the content, so the file must not be taken for
            // damaged and deleted.
            throw;
        } catch (const Engine::Error& error) {
            const std::string copy = _folder->KeepCopy(path, "damaged");
            // The previous version is that of another release.
            const bool hasPrevious = group != Group::Version && _folder->RestorePrevious(path);
            // The next round then finds no file and returns null; with a previous version it reads
            // that one.
            if (!hasPrevious)
                _folder->Delete(path);
            // Only the Global group makes GetTrouble report Lost; damage to others is just logged.
            _isLost |= group == Group::Global && !hasPrevious;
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

void SaveManager::KeepIncomplete(Group group)
{
    // A failed group comes here at each look, and its file may have been replaced since, so only
    // the first call copies.
    if (_keptFiles.Add(group))
        KeepCopy(group, "incomplete");
}

bool SaveManager::HasFiles(const std::vector<Group>& excludes) const
{
    return std::ranges::any_of(_pathes, [&](const auto& path) {
        return std::ranges::find(excludes, path.first) == excludes.end() && _folder->Exists(path.second);
    });
}

void SaveManager::ClearData()
{
    // Otherwise the next look would find the files missing and write them again from _handedOver.
    LockSaving();
    _writer = std::make_unique<Engine::FileWriter>(*_folder); // what still waits goes with the old one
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
    // Keeps the groups of the running game from writing over the imported files.
    LockSaving();
    SaveTrees trees;
    for (const Group group : GetGroups())
        Guarded(this, [&] {
            // This overload leaves the input folder as it is, without the copying, restoring and
            // deleting that the other one does for damaged files.
            if (auto root = LoadTree(group, input))
                trees.Add(group, std::move(root));
        });
    Write(trees);
    FinishWriting(); // the conversion reads the files
    _saveConversionSystem->ConvertSaves(GetGroups());
    // The converted texts may still be waiting, and Save no longer finishes them once saving is
    // locked.
    FinishWriting();
}

}
