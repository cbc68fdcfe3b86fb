#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/CustomRandom.h"
#include "engine/Vector.h"
#include "engine/content/WiredEvent.h"
#include "engine/graphics/Picture.h"
#include "game/pet/PetPaws.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Morvane::Engine {
class ModelRenderer;
}

namespace Morvane::Core {
class PopupSystem;
}

namespace Morvane::Game {

class PetPose;

/// The small life of a pet that sits and waits: it breathes, wags, blinks, looks at the player's finger, and is happy
/// when it is stroked.
class PetIdle final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// Swings one bone to and fro.
    struct Motion {
        static void Describe(Engine::TypeBuilder<Motion>& type);

        std::string Bone;
        Engine::Vector3 Degrees;
        float PerSecond = 1;
        float Phase = 0;
        bool IsOnlyHappy = false; ///< else it also swings after a glance
    };

    static void Describe(Engine::TypeBuilder<PetIdle>& type);

    void BeHappy();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    /// Follows a wish with some inertia.
    struct Follower {
        void Move(Engine::Vector2 wish, float seconds, float haste);

        Engine::Vector2 Now;
    };

    /// Places that it looks at; from -1 to 1 each way.
    struct Gaze {
        Engine::Vector2 Eyes;
        Engine::Vector2 Head;
    };

    /// Numbers in the model; -1 for one that it does not have.
    struct Bones {
        int Head;
        int Chest;
        int EarLeft;
        int EarRight;
        int LegLeft;
        int LegRight;
        int Tail;
    };

    using Turns = std::vector<Engine::Vector3>; ///< of all bones, in degrees

    void OnStart() override;
    void OnMotion() override;
    void OnApplicationFocused(bool isFocused) override { _isFocused = isFocused; }

    float GetSecondsOfPicture() const;
    void Advance(float seconds);
    // Seen from the pet's feet
    std::optional<Engine::Vector2> FindFinger() const;
    std::optional<Engine::Vector2> FindMouse() const;
    std::optional<Engine::Vector2> FromScreen(std::optional<Engine::Vector2> point) const;

    Gaze FindGaze(std::optional<Engine::Vector2> attraction);
    void Glance();
    float Draw(float from, float to);
    float CountEyelids();
    const Engine::AssetRef<Engine::Picture>& ChooseMouth() const;
    void MoveBones(float seconds);
    Turns FindMeantTurns(float seconds);
    void HangEars(Turns& turns, float seconds);
    void Swing(Turns& turns) const;

    bool _staysAwake = false; ///< also behind popups: it lives in one
    std::vector<Motion> _motions;
    Engine::Vector2 _face { 0, 1.15f }; ///< from there it looks at things; above its feet
    Engine::Vector3 _headTilt; ///< degrees at rest
    float _earsHang = 0; ///< how much they point downwards, whichever way the head leans; 0 for ears that stand
    Engine::AssetRef<Engine::Picture> _smile;
    Engine::AssetRef<Engine::Picture> _laugh;
    Engine::AssetRef<Engine::Picture> _openMouth;
    Engine::AssetRef<Engine::Picture> _sadMouth;
    Engine::WiredEvent<> _happy;

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Engine::ModelRenderer> _renderer;
    Engine::Ref<PetPose> _pose;
    Bones _bones {};
    std::vector<std::pair<int, Motion>> _swings; ///< with the motion's bone
    Turns _turns;
    Turns _meantTurns; ///< the same without breathing and wagging
    bool _isCalm = false;
    bool _isFocused = true;
    float _breathing = 0; ///< seconds; it holds its breath while it moves
    float _breath = 0;
    float _headYaw = 0; ///< degrees
    float _earsFlight = 0; ///< degrees
    Core::CustomRandom _random { 1 };
    float _time = 0;
    float _unseen = 0; ///< since the last picture
    float _happyUntil = -1;
    float _happiness = 0;
    float _enjoyment = 0;
    bool _areEyesHappy = false;
    float _nextBlink = 2;
    float _nextGlance = 1;
    float _lastAttraction = 0;
    float _stirsUntil = 0;
    float _stirring = 0; ///< from 0 to 1: how far the tail swings
    Gaze _glance;
    Follower _eyes;
    Follower _head;
    PetPaws _paws;
};

}
