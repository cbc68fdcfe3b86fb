#pragma once

#include "core/state/saves/ISaveConverter.h"
#include "engine/Log.h"
#include "engine/Ref.h"

#include <memory>
#include <optional>
#include <vector>

namespace Morvane::Engine {
class BaseFileFolder;
}

namespace Morvane::Core {

class SaveManager;

/// Brings the saves of older releases up to date before any group is loaded.
class SaveConversionSystem final : public Engine::Object {
public:
    SaveConversionSystem(Engine::Ref<SaveManager> saveManager, std::shared_ptr<IConvertersFactory> convertersFactory);
    SaveConversionSystem(Engine::Ref<SaveManager> saveManager, std::shared_ptr<IConvertersFactory> convertersFactory,
        SaveVersion applicationVersion);

    void ConvertSaves(const std::vector<SaveGroupKind>& groups);
    /// Whether the saves there are not newer than the game.
    bool CheckSavesCompatible(const Engine::BaseFileFolder& folder) const;

private:
    /// 0.0.0 without any saves; none when it can't be read.
    std::optional<SaveVersion> ReadVersion() const;
    /// Above 0 when the saves are newer than the game; that is logged.
    int CompareVersion(const SaveVersion& saveVersion, Engine::LogLevel level) const;

    SaveTrees Convert(const SaveVersion& saveVersion, const std::vector<SaveGroupKind>& groups);
    SaveTrees LoadTrees(const std::vector<SaveGroupKind>& groups);
    /// When it fails, its changes are undone and it gives false.
    static bool RunConverter(ISaveConverter& converter, SaveTrees& trees, ModifiedGroups& modified);

    const Engine::Ref<SaveManager> _saveManager;
    const std::shared_ptr<IConvertersFactory> _convertersFactory;
    const SaveVersion _applicationVersion;
};

}
