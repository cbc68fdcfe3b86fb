#pragma once

#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/platform/DataFolder.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"
#include "support/Tutorials.h"

namespace Morvane {

/// The game as it is, started and at home, with new saves.
class GameTest : public SceneTest {
protected:
    GameTest()
    {
        Engine::DataFolder::Set(Saves.Path);
        Engine::AssetStore::Current().OpenScene("scenes/entry");
        Run(Seconds(5));
    }
    ~GameTest() override
    {
        World->QuitApplication();
        World.reset();
    }

    template <class T>
    static Core::Resolved<T> Find(const char* scene)
    {
        return Core::ProjectContext::GetInstance().GetSceneContext(scene).GetContainer().Resolve<T>();
    }

    /// The pet's wishes come by themselves.
    void CloseWishes()
    {
        Find<Core::PopupSystem>("scenes/home")->HideAll();
        Run(Seconds(1));
    }
    void OpenLevel()
    {
        Match3::SkipTutorials();
        Find<Match3::BaseLoadingSequenceM3>("scenes/home")->LoadCurrentMatch3Level();
        Run(Seconds(6));
    }
    void GoHome()
    {
        Core::ProjectContext::GetInstance().GetContainer().Resolve<Core::LoadingSystem>()->LoadSceneSingle(
            "scenes/home", Core::LoadingScreenType::None);
        Run(Seconds(3));
    }

    TemporaryFolder Saves;
};

}
