#pragma once

#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "engine/platform/DataFolder.h"
#include "game/services/analytics/DesktopAnalytics.h"
#include "game/services/settings/UserConsentData.h"

#include <fstream>
#include <string>
#include <vector>

namespace Morvane {

/// The player lets the running game write down what he does.
inline void AllowStatistics()
{
    Core::ProjectContext::GetInstance()
        .GetSceneContext("scenes/global")
        .GetContainer()
        .Resolve<Game::UserConsentData>()
        ->GiveDataCollectionConsent();
}

/// What the running game has told the analytics under one name, as it stands in their file.
inline std::vector<std::string> GetEvents(const std::string& name)
{
    std::vector<std::string> found;
    std::ifstream file(Engine::DataFolder::Get() / Game::DesktopAnalytics::FileName);
    for (std::string line; std::getline(file, line);)
        if (line.find("\"" + name + "\"") != std::string::npos)
            found.push_back(line);
    return found;
}

}
