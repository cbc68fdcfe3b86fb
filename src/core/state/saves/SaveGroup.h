#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "core/state/ISynchronizable.h"
#include "core/state/UnknownElements.h"
#include "core/state/saves/SaveGroupKind.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"
#include "engine/OrderedSet.h"

#include <memory>
#include <string>

namespace Morvane::Core {

class SaveManager;

/// One save file and the objects in it. They register in their `Init`; the group reads them when it is enabled, and is
/// written with all others at the save manager's moments.
class SaveGroup final : public BaseBehaviour,
                        public IInjectable,
                        public IDisposable,
                        public IObjectLifetimeOrderProvider {
public:
    static void Describe(Engine::TypeBuilder<SaveGroup>& type);

    /// A component; it is saved as long as the group lives, even if it was destroyed before.
    void RegisterSynchronizable(const std::string& id, ISynchronizable& component);
    void RegisterSynchronizable(const std::string& id, std::shared_ptr<ISynchronizable> object);

    SaveGroupKind GetGroup() const { return _group; }
    /// From the moment when loading begins: nothing can be registered any more.
    bool IsLoaded() const { return _isLoaded; }

    /// The objects have been read and initialised. Reaches who subscribed before the group was enabled.
    Engine::Event<> Loaded;
    /// All objects have been read, or written.
    Engine::Event<> Synchronized;

    // For the save manager
    bool Contains(std::string_view id) const { return _synchronizables.Find(id); }
    /// An object that fails is logged once, and the others are read or written all the same.
    void Sync(State& state);
    /// Gives those that have failed another state to read.
    void SyncFailed(State& state);
    void OnStateInitialized();
    /// Whether an object could not be read or written, so that the old file may hold more than the next one.
    bool HasFailed() const { return !_failed.IsEmpty(); }
    UnknownElements& GetUnknownElements() { return _unknownElements; }

private:
    LifetimeOrder GetOrder() const override { return LifetimeOrder::Saving; }
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void Dispose() override;
    void Sync(State& state, const std::string& id, ISynchronizable& object);

    SaveGroupKind _group = SaveGroupKind::Global;

    Engine::Ref<SaveManager> _saveManager;
    Engine::OrderedMap<std::string, std::shared_ptr<ISynchronizable>> _synchronizables;
    UnknownElements _unknownElements;
    bool _isLoaded = false;
    Engine::OrderedSet<std::string> _failed;
};

}
