#include "game/services/saves/ConvertersFactory.h"

#include "game/services/saves/SaveConverter010.h"
#include "game/services/saves/SaveConverter011.h"
#include "game/services/saves/SaveConverter012.h"

namespace Morvane::Game {

std::vector<std::unique_ptr<Core::ISaveConverter>> ConvertersFactory::CreateConverters(
    const Core::SaveVersion& saveVersion, const Core::SaveVersion& targetVersion)
{
    std::vector<std::unique_ptr<Core::ISaveConverter>> converters;
    converters.push_back(std::make_unique<SaveConverter010>());
    converters.push_back(std::make_unique<SaveConverter011>());
    converters.push_back(std::make_unique<SaveConverter012>());
    std::erase_if(converters, [&](const auto& converter) {
        return converter->GetVersion().CompareWithoutRevision(saveVersion) <= 0 ||
            converter->GetVersion().CompareWithoutRevision(targetVersion) > 0;
    });
    return converters;
}

}
