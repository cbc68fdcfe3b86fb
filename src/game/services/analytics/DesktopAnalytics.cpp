/*
 * Writes each event as a line of JSON into the data folder while consent is given. Consent is
 * asked for at every event, so after a withdrawal the next event deletes the file.
 */
#include "game/services/analytics/DesktopAnalytics.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/nodes/DictionaryNode.h"
#include "engine/TypeBuilder.h"
#include "engine/platform/DataFolder.h"
#include "game/services/settings/UserConsentData.h"

namespace Morvane::Game {

REGISTER_TYPE(DesktopAnalytics);

/// Removes what lies there: a link may lead to anything, and a pipe would wait for a reader.
static std::filesystem::path ClearPlace()
{
    const auto path = Engine::DataFolder::Get() / DesktopAnalytics::FileName;
    std::error_code ignored;
    // An empty place is no error, and the error code keeps a failed removal from throwing.
    std::filesystem::remove(path, ignored);
    return path;
}

void DesktopAnalytics::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_consent); }

void DesktopAnalytics::Send(std::string_view eventName, const Core::DictionaryNode& parameters)
{
    if (!_consent || !_consent->GetDataCollectionConsent()) {
        // Closed first, since Windows does not remove a file held open like this. It also lets a
        // later consent open a new one.
        _file.close();
        ClearPlace();
        return;
    }
    if (!_file.is_open())
        _file.open(ClearPlace());
    Core::DictionaryNode line;
    line.SetValue("event", std::string(eventName));
    line.SetNode("parameters", parameters.Clone());
    const std::string text = Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact).Serialize(line);
    _file << text.substr(text.find('{')) << std::endl; // without the byte-order mark of saves
}

}
