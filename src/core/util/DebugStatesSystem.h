#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Handler.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Collects texts about the game's state that its systems write when a developer asks.
class DebugStatesSystem final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<DebugStatesSystem>& type);

    /// Adds its lines to the text.
    using Writer = Engine::Handler<std::string&>;

    /// A writer that is registered already stays as it is, whatever the caption.
    void RegisterWriter(std::string caption, Writer writer);
    void UnregisterWriter(const Writer& writer);

    std::string Dump() const;

private:
    struct Entry {
        std::string Caption;
        Writer Write;
    };

    std::vector<Entry> _writers;
};

}
