#include "game/services/analytics/DesktopAnalytics.h"

#include "core/state/JsonNodeSerializer.h"
#include "core/state/nodes/DictionaryNode.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/DataFolder.h"

namespace Morvane::Game {

REGISTER_TYPE(DesktopAnalytics);

void DesktopAnalytics::Send(std::string_view eventName, const Core::DictionaryNode& parameters)
{
    if (!_file.is_open())
        _file.open(Engine::DataFolder::Get() / FileName);
    Core::DictionaryNode line;
    line.SetValue("event", std::string(eventName));
    line.SetNode("parameters", parameters.Clone());
    const std::string text = Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(line);
    _file << text.substr(text.find('{')) << std::endl; // without the byte-order mark of saves
}

}
