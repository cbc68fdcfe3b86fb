#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanelCategory.h"
#include "engine/Asset.h"
#include "engine/Handler.h"

#include <memory>
#include <string>
#include <vector>

namespace Morvane::Engine {
class DebugPage;
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

class CheatPanel;
class Instantiator;

/// Collects texts about the game's state that its systems write when a developer asks, and shows them in the
/// developer panel.
class DebugStatesSystem final : public BaseBehaviour, public IInjectable, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<DebugStatesSystem>& type);

    /// Adds its lines to the text.
    using Writer = Engine::Handler<std::string&>;

    /// A writer that is registered already stays as it is, whatever the caption.
    void RegisterWriter(std::string caption, Writer writer);
    void UnregisterWriter(const Writer& writer);

    std::string Dump() const;

    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

private:
    struct Entry {
        std::string Caption;
        Writer Write;
        bool IsOpened = false;
    };

    void DrawDebugState(Engine::DebugPage& page);

    Engine::AssetRef<CheatPanelCategory> _category;

    Engine::Ref<CheatPanel> _cheatPanel;
    Engine::Ref<Instantiator> _instantiator;
    std::vector<Entry> _writers;
    std::vector<std::shared_ptr<Engine::Object>> _ownWriters;
};

}
