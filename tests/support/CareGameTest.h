/*
 * Sets up a test at the pet's home, starts a care activity there and plays it with simulated
 * touches. Play has to come first, since IsIn, FindTool and BreakOff work on the activity it
 * creates. Touches take world points, turn them into screen points through the main camera and run
 * frames so that the game can respond. The last point is remembered, so a drag goes on from the
 * press and a release happens where the drag ended.
 */
#pragma once

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Pointers.h"
#include "engine/ui/CanvasGroup.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "support/GameTest.h"

namespace Morvane {

/// The pet at home, and a finger that plays care games with it. Points are those of the home's world.
class CareGameTest : public GameTest {
protected:
    CareGameTest()
    {
        Run(Seconds(1.5f));
        CloseWishes();
        Run(Seconds(2)); // the pet greets
    }

    /// Begins an activity, as a wish does.
    void Play(const std::string& activity)
    {
        // The token is kept in a member so that the mode outlasts this call.
        _mode = Find<Core::GameControlsSystem>("scenes/home")
                    ->GetDefaultContext()
                    .EnableMode(Engine::AssetStore::Current().Load<Core::GameControlsMode>("modes/quest"));
        const auto machine = Engine::AssetStore::Current().Load<Engine::Template>(activity);
        const auto story = Find<Game::ExecutionFSMController>("scenes/home");
        Activity = GetInstantiator()->Instantiate(machine->GetRoot(), &story->GetObject()).Get<Engine::Fsm>();
        // Sent only once the activity has been instantiated, as the event goes to its own state
        // machine.
        Activity->SendEvent("Play");
    }
    /// The activity goes in the middle of the game.
    void BreakOff()
    {
        GetInstantiator()->DisposeGameObject(Activity->GetObject());
        RunFrame();
    }
    bool IsIn(const std::string& state) const { return Activity->GetState()->Name == state; }

    template <class T>
    Engine::Ref<T> FindTool() const
    {
        return Activity->GetObject().GetInChildren<T>();
    }

    void Press(Engine::Vector2 place, int finger = 0)
    {
        GetPointers().Press(finger, ToScreen(place));
        RunFrame();
        _finger = place;
    }
    /// In even steps, one in each frame.
    void DragTo(Engine::Vector2 place, float seconds)
    {
        const auto start = _finger;
        // Counted at 60 frames a second, so half a second makes 30 steps. Less than one frame's
        // time makes none, and the finger stays where it was.
        const int frames = int(seconds * 60);
        for (int i = 1; i <= frames; ++i) {
            // Counting from 1 to frames makes the last fraction exactly 1, so the drag ends on the
            // place itself.
            _finger = Engine::Lerp(start, place, float(i) / float(frames));
            GetPointers().Move(0, ToScreen(_finger));
            RunFrame();
        }
    }
    void Release(int finger = 0)
    {
        GetPointers().Release(finger, ToScreen(_finger));
        RunFrame();
    }

    /// How near the hint's hand comes to one of the places, while it is seen.
    float GetDistanceOfHint(const std::vector<Engine::Vector2>& places)
    {
        constexpr float PixelsOfUnit = 50;
        float nearest = std::numeric_limits<float>::max();
        // Looks about sixty times over three seconds and keeps the smallest distance. If the hint
        // is never seen, the largest float comes back, which fails any test for nearness.
        for (float time = 0; time < 3; time += 0.05f) {
            Run(Seconds(0.05f));
            const auto hint = GetObject("Main/Care/Hint").GetInChildren<Engine::CanvasGroup>();
            // A hint that is missing or fully transparent doesn't count, wherever its hand may be.
            if (!hint || hint->GetAlpha() == 0)
                continue;
            const auto hand = hint->GetObject().FindChild("Hand")->GetTransform().GetPosition().Flat();
            // The hand is converted by its canvas and the places by the camera, so both are
            // compared in pixels. A gap of 100 pixels is returned as 2.
            const auto seen = hint->GetObject().GetInParents<Engine::Canvas>()->WorldToScreen(hand);
            for (const auto place : places)
                nearest = std::min(nearest, (seen - ToScreen(place)).Length() / PixelsOfUnit);
        }
        return nearest;
    }

    static Game::PetController& GetPet() { return *Find<Game::PetManager>("scenes/home")->GetCurrentPet(); }
    static Engine::RenderValues& GetFur() { return GetPet().GetBody().GetRenderer("Fur").GetCurrent(); }

    Engine::Ref<Engine::Fsm> Activity;

private:
    static Core::Resolved<Core::Instantiator> GetInstantiator() { return Find<Core::Instantiator>("scenes/home"); }
    Engine::Pointers& GetPointers() { return World->GetSystem<Engine::Pointers>(); }
    static Engine::Vector2 ToScreen(Engine::Vector2 place)
    {
        return Engine::Camera::GetMain()->WorldToScreen(place).Flat();
    }

    Core::Token _mode; ///< the home's buttons are away
    Engine::Vector2 _finger;
};

}
