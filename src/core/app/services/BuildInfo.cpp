/*
 * Turns build data into JSON text and back through a single field list, Sync, which writes or
 * reads depending on the state it is handed.
 */
#include "core/app/services/BuildInfo.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/SerializationState.h"

namespace Morvane::Core {

void BuildInfo::Sync(State& state)
{
    state.Sync("applicationVersion", _applicationVersion);
    state.Sync("platform", _platform, Platform::Windows);
    state.Sync("revision", _revision);
}

std::string BuildInfo::Serialize()
{
    SerializationState state;
    Sync(state);
    return JsonNodeSerializer().Serialize(state.GetRoot());
}

BuildInfo BuildInfo::Deserialize(const std::string& text)
{
    BuildInfo info;
    const auto root = JsonNodeSerializer().Deserialize(text);
    // A root that is no dictionary, such as a list, is not an error: the info keeps its defaults,
    // with empty texts and Windows.
    if (auto* dictionary = dynamic_cast<DictionaryNode*>(root.get())) {
        DeserializationState state(*dictionary);
        info.Sync(state);
    }
    return info;
}

}
