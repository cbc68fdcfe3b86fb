#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "core/state/saves/ISaveConverter.h"
#include "core/util/KeyValueList.h"
#include "engine/Event.h"
#include "engine/OrderedSet.h"
#include "engine/platform/FileFolder.h"
#include "engine/platform/FileWriter.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Core {

class INodeSerializer;
class LowMemoryNotificationSystem;
class SaveConversionSystem;
class SaveGroup;

/// Owns the save folder. It brings old saves up to date at the start. From then on it looks several times a second, and
/// more seldom while the game rests, whether anything in the registered groups has changed, and writes that without
/// holding up the game. When that may be about to end, everything is on the disk before the game goes on: it is paused,
/// loses the focus or runs out of memory, a group goes, or the manager itself.
class SaveManager final : public BaseBehaviour,
                          public IInjectable,
                          public IInitable,
                          public IDisposable,
                          public IObjectLifetimeOrderProvider {
public:
    using Group = SaveGroupKind;
    /// What the player should know.
    enum class Trouble {
        None,
        NotWritten, ///< tried again until it works
        Lost, ///< the damaged files are kept, and a new game has begun
    };

    static void Describe(Engine::TypeBuilder<SaveManager>& type);

    void RegisterGroup(SaveGroup& group);
    /// Saves everything first.
    void UnregisterGroup(SaveGroup& group);
    /// Reads the group's objects and tells them, then raises `loaded`.
    void Load(SaveGroup& group, Engine::Event<> loaded);

    /// What is still on its way must be the player's now.
    Engine::Event<> Saving;
    /// All groups are on the disk then. Throws when that fails, and leaves the old files as they are.
    void Save();
    /// What has been handed over is on the disk then. Throws when that fails.
    void FinishWriting() { _writer->Finish(); }
    /// From now on nothing is saved any more.
    void LockSaving() { _isSaveLocked = true; }
    Trouble GetTrouble() const;

    /// None without a file. A damaged one is kept under another name, and its previous content taken instead.
    std::unique_ptr<DictionaryNode> LoadTree(Group group);
    /// None without a file there; throws for a damaged one.
    std::unique_ptr<DictionaryNode> LoadTree(Group group, const Engine::BaseFileFolder& folder) const;
    /// Together: all or none.
    void Write(const SaveTrees& trees);
    /// Keeps a copy of the group's file, if there is one, under a name that tells why.
    void KeepCopy(Group group, std::string_view reason);

    const std::string& GetSavePath(Group group) const { return _pathes.Get(group); }
    /// In the order of the content.
    std::vector<Group> GetGroups() const { return _pathes.GetKeys(); }
    bool HasFile(Group group) const { return _folder->Exists(GetSavePath(group)); }
    bool HasFiles(const std::vector<Group>& excludes = {}) const;
    /// Deletes all files. The game goes on as it is, but saves nothing more until it is reloaded.
    void ClearData();
    void ExportFiles(Engine::BaseFileFolder& output, const std::vector<Group>& excludes = {}) const;
    /// Takes over the files that can be read, and brings them up to date. They count once the game is reloaded; until
    /// then it saves nothing.
    void ImportFiles(const Engine::BaseFileFolder& input);

private:
    LifetimeOrder GetOrder() const override { return LifetimeOrder::SaveFiles; }
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnLateUpdate() override;
    void OnApplicationPaused(bool isPaused) override;
    void OnApplicationFocused(bool isFocused) override;

    /// After an error that says nothing about what is in the files.
    void LeaveFilesAlone();
    void Read(SaveGroup& group, DictionaryNode& root);
    void ReadPrevious(SaveGroup& group);
    /// Once in this run, the old file of a group that has failed.
    void KeepIncomplete(Group group);
    /// What the group's file is to hold.
    std::string MakeText(SaveGroup& group);
    void HandOverChanges();
    void LogFailure();

    /// The file of each group, relative to the save folder.
    KeyValueList<Group, std::string> _pathes;

    Engine::Ref<INodeSerializer> _serializer;
    Engine::Ref<SaveConversionSystem> _saveConversionSystem;
    Engine::Ref<LowMemoryNotificationSystem> _lowMemoryNotificationSystem;
    std::unique_ptr<Engine::FileFolder> _folder;
    std::unique_ptr<Engine::FileWriter> _writer;
    Engine::FileFolder::Contents _handedOver; ///< the last text of each file
    float _secondsSinceLook = 0;
    std::string _loggedFailure;
    bool _isSaveLocked = false;
    bool _isToStay = false; ///< what is in the folder must not be replaced
    bool _isLost = false;
    Engine::OrderedMap<Group, Engine::Pin<SaveGroup>> _saveGroups;
    /// Groups whose old file was kept in this run because one of their objects failed.
    Engine::OrderedSet<Group> _keptFiles;
};

}
