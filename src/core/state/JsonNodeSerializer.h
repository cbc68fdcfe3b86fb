#pragma once

#include "core/state/INodeSerializer.h"
#include "engine/Object.h"

namespace Morvane::Core {

/// The JSON form of the save tree. Files must keep their exact text, down to the byte-order mark and the form of
/// numbers.
class JsonNodeSerializer final : public Engine::Object, public INodeSerializer {
public:
    enum class Layout { Indented, Compact };

    explicit JsonNodeSerializer(Layout layout = Layout::Indented)
        : _layout(layout)
    {
    }

    std::string Serialize(const Node& node) const override;
    /// Reads the first value; whatever follows it is ignored, since old files may end in leftovers.
    std::unique_ptr<Node> Deserialize(std::string_view bytes) const override;
    /// For a text that is nothing but JSON, such as a level layout.
    static std::unique_ptr<Node> DeserializeText(std::string_view text);

private:
    const Layout _layout;
};

}
