/*
 * Takes the player from a saved selection to a loaded level and its open scene. The selection is a
 * pack name and an index: PreloadLevelAsset corrects it and starts the load, OnLevelAssetLoaded
 * turns the finished load into the current level info, and LoadLevelScene does nothing without
 * that info. While the match-3 scene is there, an agent reports a win, which moves the selection
 * on but leaves the loaded level alone. The cheat panel changes the same selection.
 */
#include "match3/levels/LevelSystem.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "core/util/CheatPanel.h"
#include "engine/DebugPage.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelPack.h"
#include "match3/levels/completion/LevelSuccessAgent.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelSystem);

void LevelSystem::Describe(Engine::TypeBuilder<LevelSystem>& type)
{
    type.Field("_match3SceneRef", &LevelSystem::_match3SceneRef)
        .Field("_levelPacks", &LevelSystem::_levelPacks)
        .Field("_category", &LevelSystem::_category);
}

void LevelSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_loadingSystem, _saveGroup, _gameStatesSystem, _cheatPanel);
}

void LevelSystem::Init()
{
    using States = Core::GameStatesSystem::States;
    _saveGroup->RegisterSynchronizable("LevelSystem", *this);
    _gameStatesSystem->Loaded.Add(States::Match3, this, &LevelSystem::OnMatch3Loaded);
    _gameStatesSystem->UnLoaded.Add(States::Match3, this, &LevelSystem::OnMatch3Unloaded);
    _cheatPanel->AddDrawer(_category, { this, &LevelSystem::DrawCheats });
    _cheatPanel->ActivityChanged.Add(this, &LevelSystem::OnCheatPanelActivityChanged);
}

void LevelSystem::Dispose() { DisposeLevelAsset(); }

void LevelSystem::Sync(Core::State& state)
{
    // Both names are keys in the save, so renaming one would lose the progress stored under it.
    // The values read back aren't checked here; CorrectSelection does that before a load.
    state.Sync("LevelPackName", _selectedLevelPackName);
    state.Sync("LevelIndex", _selectedLevelIndex);
}

// The level's asset

Core::AsyncProcess LevelSystem::PreloadLevelAsset()
{
    // LoadLevelAsset does nothing while a load is held, so the old one has to go first.
    DisposeLevelAsset();
    const auto pack = GetSelectedPack();
    if (!pack || pack->GetLevels().empty()) {
        Engine::Log::Error("There is no level to load", this);
        return Core::CompletedAsyncProcess::GetInstance();
    }
    CorrectSelection(*pack);
    return LoadLevelAsset(pack->GetLevels()[size_t(_selectedLevelIndex)]);
}

void LevelSystem::CorrectSelection(const LevelPack& pack)
{
    // The exchange yields the old name. If GetSelectedPack fell back to the first pack, the index
    // was counted in another pack and means nothing here, so it starts over at 0.
    if (std::exchange(_selectedLevelPackName, pack.GetName()) != pack.GetName())
        _selectedLevelIndex = 0;
    const int last = int(pack.GetLevels().size()) - 1;
    if (_selectedLevelIndex > last)
        Engine::Log::Warning(
            "There is no level " + std::to_string(_selectedLevelIndex) + " in " + pack.GetName(), this);
    // The pack must have a level, which the caller has checked, since clamp needs an upper bound
    // that isn't below the lower one. With 10 levels, 12 becomes 9 and -1 becomes 0.
    _selectedLevelIndex = std::clamp(_selectedLevelIndex, 0, last);
}

Core::AsyncProcess LevelSystem::LoadLevelAsset(const LevelReference& level)
{
    // A load stays held after it has finished, so opening a different level this way takes a
    // DisposeLevelAsset before it.
    if (_levelLoad)
        return Core::CompletedAsyncProcess::GetInstance();
    _currentLevelReference = level;
    _levelLoad = level.LoadAsync();
    // The copy is what gets returned, even if a listener reached through the callback disposes of
    // the level and clears the field.
    const auto load = _levelLoad;
    load->DoWhenCompleted({ this, &LevelSystem::OnLevelAssetLoaded });
    return load;
}

void LevelSystem::OnLevelAssetLoaded()
{
    // The callback doesn't tell which load has ended, so the one held now is examined.
    if (_currentLevelInfo || !_levelLoad || !_levelLoad->GetAsset())
        return; // an earlier load has been given up, or the level is broken
    const auto pack = FindLevelPack(_currentLevelReference);
    _currentLevelInfo = std::make_shared<CurrentLevelInfo>();
    _currentLevelInfo->Level = _levelLoad->GetAsset();
    _currentLevelInfo->Pack = pack;
    // The pack was found by this same reference, so the optional has a value. The third level of a
    // pack "Forest" gets the Id "Forest_2"; a level "Test" that no pack has gets "Test_0".
    _currentLevelInfo->Index = pack ? *pack->FindLevelIndex(_currentLevelReference) : 0;
    const auto& name = pack ? pack->GetName() : _currentLevelInfo->Level->GetName();
    _currentLevelInfo->Id = name + "_" + std::to_string(_currentLevelInfo->Index);
    // Comes last, so that listeners find the info complete.
    CurrentLevelInfoChanged.Raise();
}

Core::AsyncProcess LevelSystem::BeginAgain()
{
    _selectedLevelIndex = 0;
    return PreloadLevelAsset();
}

void LevelSystem::DisposeLevelAsset()
{
    // Both go together: a leftover info would make OnLevelAssetLoaded ignore the next load and let
    // LoadLevelScene open a level that is no longer held.
    _levelLoad = nullptr;
    _currentLevelInfo = nullptr;
}

// The level's scene

Core::AsyncProcess LevelSystem::LoadLevelScene(Core::LoadingScreenType screen)
{
    if (!_currentLevelInfo)
        return Core::CompletedAsyncProcess::GetInstance();
    return _loadingSystem->LoadSceneSingle(_match3SceneRef->GetScenePath(), screen);
}

Core::AsyncProcess LevelSystem::LoadNextLevelScene()
{
    // The steps are passed as functions so that the second begins only after the first has ended.
    // Called right away, LoadLevelScene would find no info and complete without opening anything.
    return Core::SequentialAsyncProcess::Start(
        { { [this] { return PreloadLevelAsset(); } }, { [this] { return LoadLevelScene(); } } });
}

// The player's way through the packs

Engine::AssetRef<LevelPack> LevelSystem::FindLevelPack(const std::string& packName) const
{
    const auto found = std::ranges::find(_levelPacks, packName, [](const auto& pack) { return pack->GetName(); });
    return found == _levelPacks.end() ? nullptr : *found;
}

Engine::AssetRef<LevelPack> LevelSystem::FindLevelPack(const LevelReference& level) const
{
    const auto found =
        std::ranges::find_if(_levelPacks, [&](const auto& pack) { return pack->FindLevelIndex(level).has_value(); });
    return found == _levelPacks.end() ? nullptr : *found;
}

Engine::AssetRef<LevelPack> LevelSystem::GetSelectedPack() const
{
    if (const auto pack = FindLevelPack(_selectedLevelPackName))
        return pack;
    return _levelPacks.empty() ? nullptr : _levelPacks.front();
}

bool LevelSystem::IsNextLevelAvailable() const
{
    const auto pack = GetSelectedPack();
    // Follows CorrectSelection without changing the selection: an index from an unknown pack
    // counts as 0, and so does the initial -1. In a pack of 3 levels, 0 and 1 give true, and 2
    // gives false.
    const int index = pack && pack->GetName() == _selectedLevelPackName ? std::max(0, _selectedLevelIndex) : 0;
    return pack && index + 1 < int(pack->GetLevels().size());
}

void LevelSystem::OnMatch3Loaded(Core::GameStatesAgent& agent)
{
    _successAgent =
        agent.GetInstantiator().InstantiateObject<LevelSuccessAgent>(LevelSucceededEventReceivingOrder::LevelSystem);
    _successAgent->LevelSucceeded.Add(this, &LevelSystem::OnLevelSucceeded);
}

void LevelSystem::OnMatch3Unloaded(Core::GameStatesAgent& agent)
{
    // The exchange clears the field in the same step, so an unload without an agent does nothing.
    if (const auto successAgent = std::exchange(_successAgent, nullptr))
        agent.GetInstantiator().DisposeObject(successAgent.get());
}

void LevelSystem::OnLevelSucceeded()
{
    const auto pack = GetSelectedPack();
    if (!pack)
        return;
    const bool isKnownPack = std::exchange(_selectedLevelPackName, pack->GetName()) == pack->GetName();
    const int next = _selectedLevelIndex + 1;
    // A win on the last level leads back to the first: in a pack of 3, 0 becomes 1, 1 becomes 2,
    // and 2 becomes 0. A pack that only stood in for an unknown name also starts at 0.
    _selectedLevelIndex = isKnownPack && next < int(pack->GetLevels().size()) ? next : 0;
}

// For developers

void LevelSystem::DrawCheats(Engine::DebugPage& page)
{
    if (_packInCheats)
        return DrawLevels(page, *_packInCheats);
    page.Label("Packs:");
    for (const auto& pack : _levelPacks)
        if (page.Button(pack->GetName()))
            _packInCheats = pack;
}

void LevelSystem::DrawLevels(Engine::DebugPage& page, const LevelPack& pack)
{
    const bool isBack = page.Button("Back");
    page.Label("Levels:");
    const auto& levels = pack.GetLevels();
    for (size_t i = 0; i < levels.size(); ++i) {
        const bool isSelected = _selectedLevelPackName == pack.GetName() && _selectedLevelIndex == int(i);
        // Buttons count from 1, the selection from 0.
        if (!page.Button(std::to_string(i + 1) + " " + levels[i].GetName() + (isSelected ? " (now)" : "")))
            continue;
        _selectedLevelPackName = pack.GetName();
        _selectedLevelIndex = int(i);
        PreloadLevelAsset();
    }
    // Left until the end because the loop still reads the pack, which this field helps to keep
    // held.
    if (isBack)
        _packInCheats = nullptr;
}

void LevelSystem::OnCheatPanelActivityChanged(bool isShown)
{
    if (!isShown)
        _packInCheats = nullptr;
}

}
