/*
 * Runs the whole game inside a test, from the entry scene to home, on a temporary save folder. The
 * helpers reach services through the containers of loaded scenes, and act by calling those
 * services or by pressing on the screen. Most of them then run the game for a while, so that what
 * they set off has happened when they return. StartAgain replaces the world but keeps the saves,
 * which shows what survives a restart.
 */
#pragma once

#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/input/Pointers.h"
#include "engine/platform/DataFolder.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"
#include "support/Tutorials.h"

namespace Morvane {

/// The game as it is, started and at home, with new saves.
class GameTest : public SceneTest {
protected:
    enum class Story { Known, New };

    /// A player who knows the story is told nothing, and shown nothing either.
    explicit GameTest(Story story = Story::Known)
    {
        if (story == Story::Known)
            Game::SkipStory();
        // The folder must be set before the scene opens, or the game would start on other saves.
        Engine::DataFolder::Set(Saves.Path);
        Engine::AssetStore::Current().OpenScene("scenes/entry");
        Run(Seconds(5));
    }
    ~GameTest() override
    {
        // The world goes while Saves still exists, so the game can write to its folder as it
        // quits.
        World->QuitApplication();
        World.reset();
    }

    template <class T>
    static Core::Resolved<T> Find(const char* scene)
    {
        return Core::ProjectContext::GetInstance().GetSceneContext(scene).GetContainer().Resolve<T>();
    }

    /// What the player has of it.
    static Core::CountedItemInstance& GetItem(const std::string& name)
    {
        return *Find<Core::CountedItemInstanceContainer>("scenes/global")
                    ->GetInstance(Engine::AssetStore::Current().Load<Core::CountedItem>("items/" + name));
    }
    static Core::SceneReferenceRef LoadPopup(const std::string& name)
    {
        return Engine::AssetStore::Current().Load<Core::SceneReference>("popups/" + name);
    }
    static bool IsOpen(const std::string& popup)
    {
        return Find<Core::PopupSystem>("scenes/global")->IsShowingPopup(LoadPopup(popup));
    }
    // The popup gets a second to appear. The result is a reference, so the popup must be showing
    // by then.
    Core::Popup& Open(const std::string& popup, std::shared_ptr<Core::Popup::Args> args = {})
    {
        const auto popups = Find<Core::PopupSystem>("scenes/global");
        popups->Show(LoadPopup(popup), std::move(args));
        Run(Seconds(1));
        return *popups->GetPopup(LoadPopup(popup));
    }

    /// The pet's wishes come by themselves.
    void CloseWishes()
    {
        Find<Core::PopupSystem>("scenes/home")->HideAll();
        Run(Seconds(1));
    }
    void OpenLevel()
    {
        // This comes before loading, so that the level starts without them.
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

    /// The activity that is being played at home goes on from there.
    void SkipTo(const char* state)
    {
        const auto story = Find<Game::ExecutionFSMController>("scenes/home");
        // The machine that runs the story itself is left alone; the others below it are put into
        // the state.
        for (const auto& machine : story->GetObject().GetAllInChildren<Engine::Fsm>())
            if (machine != story->GetExecution())
                machine->SetState(state);
        RunFrame();
    }
    /// As if the player had done everything and heard the pet out.
    void SkipActivity()
    {
        // SkipTo runs a frame after each change, so the machines go through Done before they are
        // sent to End.
        SkipTo("Done");
        SkipTo("End");
        Run(Seconds(1));
    }

    void StartAgain(Story story = Story::Known)
    {
        World->QuitApplication();
        // The old world is gone before the new one is made; assigning directly would have both
        // alive for a moment.
        World.reset();
        World = std::make_unique<Engine::World>();
        if (story == Story::Known)
            Game::SkipStory();
        Engine::AssetStore::Current().OpenScene("scenes/entry");
        Run(Seconds(5));
    }

    /// In the middle of the object, found from the scene's last root.
    void Tap(const char* scene, const char* path)
    {
        TapQuickly(scene, path);
        // This runs even when the object was not found, because the assertion leaves TapQuickly
        // alone.
        Run(Seconds(1));
    }
    void TapQuickly(const char* scene, const char* path)
    {
        const auto* object = World->FindSceneByPath(scene)->GetRoots().back()->FindChild(path);
        ASSERT_TRUE(object) << path;
        const auto corners = object->GetTransform().As<Engine::RectTransform>()->GetWorldCorners();
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle: (100, 200) and
        // (300, 260) give (200, 230).
        const auto place = object->GetInParents<Engine::Canvas>()->WorldToScreen((corners[0] + corners[2]) / 2);
        auto& pointers = World->GetSystem<Engine::Pointers>();
        pointers.Press(0, place);
        // The press needs a frame of its own to be seen before the release.
        RunFrame();
        pointers.Release(0, place);
        RunFrame();
    }

    TemporaryFolder Saves;
};

}
