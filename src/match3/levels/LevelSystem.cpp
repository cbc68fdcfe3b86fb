#include "match3/levels/LevelSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelPack.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelSystem);

void LevelSystem::Describe(Engine::TypeBuilder<LevelSystem>& type)
{
    type.Field("_match3SceneRef", &LevelSystem::_match3SceneRef)
        .Field("_levelPacks", &LevelSystem::_levelPacks);
}

void LevelSystem::InjectDependencies(Core::DependencyContainer& container)
{
    _loadingSystem = container.Resolve<Core::LoadingSystem>();
    _saveGroup = container.Resolve<Core::SaveGroup>();
}

void LevelSystem::Init() { _saveGroup->RegisterSynchronizable("LevelSystem", *this); }

void LevelSystem::Sync(Core::State& state)
{
    state.Sync("LevelPackName", _selectedLevelPackName);
    state.Sync("LevelIndex", _selectedLevelIndex);
}

Engine::AssetRef<LevelPack> LevelSystem::GetPack() const
{
    const auto found =
        std::ranges::find(_levelPacks, _selectedLevelPackName, [](const auto& pack) { return pack->GetName(); });
    if (found != _levelPacks.end())
        return *found;
    return _levelPacks.empty() ? nullptr : _levelPacks.front();
}

int LevelSystem::GetIndex() const
{
    const auto pack = GetPack();
    const int last = pack ? int(pack->GetLevels().size()) - 1 : 0;
    const bool isKnownPack = pack && pack->GetName() == _selectedLevelPackName;
    return isKnownPack ? std::clamp(_selectedLevelIndex, 0, std::max(0, last)) : 0;
}

Engine::AssetRef<Level> LevelSystem::GetLevel() const
{
    const auto pack = GetPack();
    return pack && !pack->GetLevels().empty() ? pack->GetLevels()[size_t(GetIndex())] : nullptr;
}

std::string LevelSystem::GetLevelId() const
{
    const auto pack = GetPack();
    return pack ? pack->GetName() + "_" + std::to_string(GetIndex()) : "";
}

std::vector<int> LevelSystem::GetRandomSeeds() const
{
    const auto level = GetLevel();
    return level ? level->GetRandomSeeds() : std::vector<int>();
}

Engine::AssetRef<Core::CountedItem> LevelSystem::GetTipBooster() const
{
    const auto level = GetLevel();
    return level ? level->GetTipBooster() : nullptr;
}

bool LevelSystem::IsNextLevelAvailable() const
{
    const auto pack = GetPack();
    return pack && GetIndex() + 1 < int(pack->GetLevels().size());
}

void LevelSystem::SelectNextLevel()
{
    const auto pack = GetPack();
    if (!pack)
        return;
    const int next = GetIndex() + 1;
    _selectedLevelPackName = pack->GetName();
    _selectedLevelIndex = next < int(pack->GetLevels().size()) ? next : 0;
}

Core::AsyncProcess LevelSystem::LoadLevelScene(Core::LoadingScreenType screen)
{
    return GetLevel() ? _loadingSystem->LoadSceneSingle(_match3SceneRef->GetScenePath(), screen) : nullptr;
}

}
