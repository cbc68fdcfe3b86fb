/*
 * Keeps a list of the sources that play, each with the group found for it when it began. When an
 * entry comes or goes, its group is updated: sources beyond the limit are muted and the mixer's
 * snapshots are blended again. Play and Stop change the list at once, while OnUpdate drops sources
 * that have ended by themselves. Apart from that, the chosen mixer parameters are synchronized
 * with the settings save.
 */
#include "core/presentation/sound/AudioSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AudioSystem);

void AudioSystem::Describe(Engine::TypeBuilder<AudioSystem>& type)
{
    type.Field("_savedParameters", &AudioSystem::_savedParameters)
        .Field("_groups", &AudioSystem::_groups)
        .Field("_defaultSnapshot", &AudioSystem::_defaultSnapshot)
        .Field("_defaultTransitionDuration", &AudioSystem::_defaultTransitionDuration);
}

void AudioSystem::InjectDependencies(DependencyContainer& container)
{
    _settingsSaveGroup = container.Resolve<SaveGroup>("Settings");
}

// Needs the save group from InjectDependencies, which therefore has to run first.
void AudioSystem::Init() { _settingsSaveGroup->RegisterSynchronizable("AudioSystem", *this); }

void AudioSystem::Sync(State& state)
{
    for (const auto& parameter : _savedParameters) {
        // The current value goes in and whatever Sync leaves there is written back, so one path
        // can serve both saving and loading. The state gets the share of the range, not the
        // mixer's own value.
        float value = parameter->GetNormalizedValue();
        state.Sync(parameter->GetExposedParameterName(), value);
        parameter->SetNormalizedValue(value);
    }
}

void AudioSystem::Play(Engine::AudioSource& source)
{
    source.Play();
    // A source that is started again keeps its entry, and with it its place in the order.
    if (std::ranges::find(_playing, Engine::Ref(source), &Playing::Source) != _playing.end())
        return;
    const auto group = FindGroup(source);
    _playing.push_back({ source, group });
    if (group)
        UpdateGroup(*group);
}

void AudioSystem::Stop(Engine::AudioSource& source)
{
    source.Stop();
    const auto found = std::ranges::find(_playing, Engine::Ref(source), &Playing::Source);
    if (found != _playing.end())
        Remove(size_t(found - _playing.begin()));
}

void AudioSystem::OnUpdate()
{
    // Runs backwards, because Remove shifts the entries behind i, and those have been checked
    // already.
    for (size_t i = _playing.size(); i-- > 0;)
        if (const auto& source = _playing[i].Source; !source || !source->IsPlaying())
            Remove(i);
}

void AudioSystem::Remove(size_t index)
{
    // Kept before the entry is erased. The update has to follow the erasure, so that a muted sound
    // can move up into the free place.
    const auto group = _playing[index].Group;
    _playing.erase(_playing.begin() + ptrdiff_t(index));
    if (group)
        UpdateGroup(*group);
}

Engine::Ref<AudioSystemGroup> AudioSystem::FindGroup(const Engine::AudioSource& source) const
{
    // The first group that matches wins; a source without a mixer group belongs to none.
    for (const auto& group : _groups)
        if (group && source.GetGroup() && group->GetTargetAudioGroup() == source.GetGroup())
            return group;
    return {};
}

void AudioSystem::UpdateGroup(const AudioSystemGroup& group)
{
    // Counts only this group's sources, and missed ones take no number. With a limit of 2, numbers
    // 0 and 1 are heard and number 2 is muted until an earlier one goes.
    int number = 0;
    for (const auto& playing : _playing)
        if (playing.Group == &group && playing.Source && !playing.Source->IsMissed())
            playing.Source->SetMuted(!group.IsAudible(number++));
    if (group.GetSnapshot())
        Blend(group);
}

void AudioSystem::Blend(const AudioSystemGroup& changed) const
{
    // Covers the sounds of all groups, not just the changed one, with an entry for each sound: two
    // sounds of a group with weight 0.5 add 0.5 twice.
    std::vector<std::pair<Engine::AssetRef<Engine::MixerSnapshot>, float>> snapshots;
    for (const auto& playing : _playing)
        if (playing.Group && playing.Group->GetSnapshot())
            snapshots.emplace_back(playing.Group->GetSnapshot(), playing.Group->GetWeight());
    const auto& mixer = changed.GetTargetAudioGroup()->GetParameters();
    // When the last sound with a snapshot has gone, the default one returns in its own time.
    // Without a default the mix stays as it is.
    if (!snapshots.empty())
        mixer->Blend(snapshots, changed.GetTransitionDuration());
    else if (_defaultSnapshot)
        mixer->Blend({ { _defaultSnapshot, 1 } }, _defaultTransitionDuration);
}

}
