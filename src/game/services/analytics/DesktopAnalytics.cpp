#include "game/services/analytics/DesktopAnalytics.h"

#include "core/state/JsonNodeSerializer.h"
#include "core/state/nodes/DictionaryNode.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/DataFolder.h"

namespace Morvane::Game {

REGISTER_TYPE(DesktopAnalytics);

void DesktopAnalytics::Send(std::string_view eventName, const Core::DictionaryNode& parameters)
{
    if (!_file.is_open()) {
        const auto path = Engine::DataFolder::Get() / FileName;
        std::error_code error;
        std::filesystem::remove(path, error); // a link there may lead to anything, and a pipe would wait for a reader
        _file.open(path);
    }
    Core::DictionaryNode line;
    line.SetValue("event", std::string(eventName));
    line.SetNode("parameters", parameters.Clone());
    const std::string text = Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(line);
    _file << text.substr(text.find('{')) << std::endl; // without the byte-order mark of saves
}

}
