/*
 * Looks up the sound for an event in a table, then in the chain of fallback tables behind it.
 */
#include "match3/rules/feedback/ChipAudioSettings.h"

#include "core/presentation/sound/AudioSourceProvider.h"
#include "engine/TypeBuilder.h"

#include <set>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipAudioSettings);

void ChipAudioSettings::Describe(Engine::TypeBuilder<ChipAudioSettings>& type)
{
    type.Field("_audioEvents", &ChipAudioSettings::_audioEvents)
        .Field("_fallbackSettings", &ChipAudioSettings::_fallbackSettings);
}

Engine::Ref<Engine::AudioSource> ChipAudioSettings::GetAudioSource(const std::string& eventName) const
{
    std::set<const ChipAudioSettings*> asked;
    // Each table is asked once, so a chain that leads from A to B and back to A ends there. An
    // entry without a provider counts as missing and passes the question on.
    for (const auto* table = this; table && asked.insert(table).second; table = table->_fallbackSettings.Get())
        if (const auto provider = table->_audioEvents.GetOrDefault(eventName))
            return provider->GetAudioSource();
    return {};
}

}
