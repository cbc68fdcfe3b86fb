/*
 * Works out one volume for a group of sounds from named parameters, asking for their present
 * values at each call.
 */
#include "engine/sound/MixerGroup.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Engine {

REGISTER_TYPE(MixerGroup);

void MixerGroup::Describe(TypeBuilder<MixerGroup>& type)
{
    type.Field("_parameters", &MixerGroup::_parameters).Field("_volumes", &MixerGroup::_volumes);
}

MixerGroup::MixerGroup(AssetRef<MixerParameters> parameters, std::vector<std::string> volumes)
    : _parameters(std::move(parameters))
    , _volumes(std::move(volumes))
{
}

float MixerGroup::GetVolume() const
{
    float volume = 1;
    // Without parameters the volume stays 1; values of 0.5 and 0.8 make 0.4.
    if (_parameters)
        for (const std::string& name : _volumes)
            volume *= _parameters->Find(name).value_or(1);
    return volume;
}

}
