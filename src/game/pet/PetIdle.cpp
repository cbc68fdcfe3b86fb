#include "game/pet/PetIdle.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/Clock.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Pointers.h"
#include "engine/models/ModelRenderer.h"
#include "game/pet/PetPose.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Morvane::Game {

REGISTER_TYPE(PetIdle);

namespace {

    /// Fur is dear to draw. Breathing and wagging need fewer pictures than what the pet does on purpose.
    constexpr float SecondsOfPicture = 1 / 30.f;
    constexpr float SecondsOfCalmPicture = 1 / 20.f;
    constexpr float SecondsOfSleepyPicture = 1 / 6.f;
    // While the player works in another window
    constexpr float SecondsOfUnwatchedPicture = 1 / 10.f;
    constexpr float SecondsOfUnwatchedCalmPicture = 1;
    constexpr float SleepyLife = 0.3f;
    constexpr float CalmTurn = 0.5f; ///< degrees in one picture
    constexpr float HappySeconds = 2.5f;
    constexpr float StirringSeconds = 2; ///< of the tail, after each turn of the head
    constexpr float FarGlance = 0.35f; ///< for the eyes alone
    constexpr float SecondsUntilRestful = 10; ///< after which a pet that is alone looks about half as often
    constexpr float MostRestful = 3;
    constexpr double MouseSeconds = 2.5; ///< after which a mouse that rests is no longer interesting
    constexpr float ClosingSeconds = 0.07f;
    constexpr float OpeningSeconds = 0.12f;

    float Approach(float value, float wish, float step) { return value + std::clamp(wish - value, -step, step); }

    /// Nothing for a bone that the model does not have.
    void Turn(std::vector<Engine::Vector3>& turns, int bone, Engine::Vector3 degrees)
    {
        if (bone >= 0)
            turns[size_t(bone)] += degrees;
    }

}

void PetIdle::Motion::Describe(Engine::TypeBuilder<Motion>& type)
{
    type.Field("bone", &Motion::Bone)
        .Field("degrees", &Motion::Degrees)
        .Field("perSecond", &Motion::PerSecond)
        .Field("phase", &Motion::Phase)
        .Field("onlyHappy", &Motion::IsOnlyHappy);
}

void PetIdle::Describe(Engine::TypeBuilder<PetIdle>& type)
{
    type.Field("_staysAwake", &PetIdle::_staysAwake)
        .Field("_motions", &PetIdle::_motions)
        .Field("_face", &PetIdle::_face)
        .Field("_headTilt", &PetIdle::_headTilt)
        .Field("_earsHang", &PetIdle::_earsHang)
        .Field("_smile", &PetIdle::_smile)
        .Field("_laugh", &PetIdle::_laugh)
        .Field("_openMouth", &PetIdle::_openMouth)
        .Field("_sadMouth", &PetIdle::_sadMouth)
        .Field("_happy", &PetIdle::_happy)
        .Operation("BeHappy", &PetIdle::BeHappy);
}

void PetIdle::Follower::Move(Engine::Vector2 wish, float seconds, float haste)
{
    const auto way = wish - Now;
    const bool isThere = Dot(way, way) < 1e-5f; // it comes to rest, and the picture with it
    Now += way * (isThere ? 1 : 1 - std::exp(-seconds * haste));
}

void PetIdle::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_popupSystem); }

void PetIdle::OnStart()
{
    _renderer = GetObject().Get<Engine::ModelRenderer>();
    _pose = GetObject().Get<PetPose>();
    const auto& model = *_renderer->GetModel();
    _bones = { model.FindBone("Head"), model.FindBone("Chest"), model.FindBone("EarLeft"), model.FindBone("EarRight"),
        model.FindBone("LegLeft"), model.FindBone("LegRight"), model.FindBone("Tail1") };
    _turns.resize(model.Bones.size());
    for (const auto& motion : _motions)
        _swings.emplace_back(model.FindBone(motion.Bone), motion);
    Advance(0);
}

void PetIdle::OnMotion()
{
    if (!_staysAwake && _popupSystem->GetCurrentPopup()) {
        _happyUntil = 0; // afterwards it is about something else
        return;
    }
    _unseen += Engine::Clock::GetDelta();
    if (_unseen >= GetSecondsOfPicture())
        Advance(std::exchange(_unseen, 0));
}

float PetIdle::GetSecondsOfPicture() const
{
    if (!_isFocused)
        return _isCalm ? SecondsOfUnwatchedCalmPicture : SecondsOfUnwatchedPicture;
    if (_isCalm && _pose->Life < SleepyLife)
        return SecondsOfSleepyPicture;
    return _isCalm ? SecondsOfCalmPicture : SecondsOfPicture;
}

void PetIdle::BeHappy()
{
    _happyUntil = _time + HappySeconds;
    _happy.Raise();
}

void PetIdle::Advance(float seconds)
{
    _time += seconds;
    _happiness = Approach(_happiness, _time < _happyUntil ? 1 : 0, seconds * 7);
    const auto finger = FindFinger();
    const Gaze gaze = FindGaze(finger ? finger : FindMouse());
    _eyes.Move(gaze.Eyes * _pose->Life, seconds, 14);
    _head.Move(gaze.Head * _pose->Life, seconds, 3);
    _paws.Move(finger, _pose->Playful, seconds);
    _stirring = Approach(_stirring, _time < _stirsUntil ? 1 : 0, seconds * 1.5f);
    _enjoyment = Approach(_enjoyment, finger ? _pose->Enjoying : 0, seconds * 5);

    _renderer->Values.Set("_Look", Engine::Vector4 { _eyes.Now.X, _eyes.Now.Y, 0, 0 });
    const float lids = std::max({ CountEyelids() * (1 - _pose->Playful), _happiness, _enjoyment, _pose->Closed });
    // What lies between looks grumpy. The steps return with each blink, and are not drawn anew.
    const float closed = lids > 0.5f ? 1 : std::round(lids * 4) / 4;
    if (const bool isHappy = std::max(_happiness, _pose->Happy) > 0; isHappy || closed < 0.05f)
        _areEyesHappy = isHappy; // lids that change their shape half-way look grumpy
    _renderer->Values.Set("_Closed", closed);
    _renderer->Values.Set("_Happy", _areEyesHappy ? 1 : 0);
    _renderer->Values.Set("_Sad", _pose->Sad * (1 - _happiness));
    _renderer->Values.Set("_Pupil", _pose->Playful);
    _renderer->SetPicture("Mouth", ChooseMouth());
    MoveBones(seconds);
}

std::optional<Engine::Vector2> PetIdle::FindFinger() const
{
    const auto pressed = Engine::World::Current().GetSystem<Engine::Pointers>().GetPressed();
    return FromScreen(pressed.empty() ? std::nullopt : std::optional(pressed.front().Position));
}

/// Only at home: beside a board and in popups nothing moves without a reason.
std::optional<Engine::Vector2> PetIdle::FindMouse() const
{
    if (_staysAwake)
        return {};
    return FromScreen(Engine::World::Current().GetSystem<Engine::Pointers>().GetHover(MouseSeconds));
}

std::optional<Engine::Vector2> PetIdle::FromScreen(std::optional<Engine::Vector2> point) const
{
    const auto camera = Engine::Camera::GetMain();
    if (!point || !camera)
        return {};
    const Engine::Vector3 place { camera->ScreenToWorld(*point).Flat(), GetTransform().GetPosition().Z };
    return GetTransform().GetMatrix().Inverse().Point(place).Flat();
}

/// At what the player does, else about the room.
PetIdle::Gaze PetIdle::FindGaze(std::optional<Engine::Vector2> attraction)
{
    if (attraction) {
        _lastAttraction = _time;
        _stirsUntil = _time + StirringSeconds;
        const auto way = *attraction - _face;
        const Engine::Vector2 place { std::clamp(way.X, -1.f, 1.f), std::clamp(way.Y, -1.f, 1.f) };
        return { place, place };
    }
    if (_time >= _nextGlance && _isFocused && _pose->Life >= SleepyLife)
        Glance();
    return _glance;
}

/// The head only follows the eyes when they go far, and the tail stirs with it.
void PetIdle::Glance()
{
    const float restful = std::min(1 + (_time - _lastAttraction) / SecondsUntilRestful, MostRestful);
    _nextGlance = _time + Draw(1.5f, 4.f) * restful;
    _glance.Eyes = { Draw(-0.45f, 0.45f), Draw(-0.1f, 0.25f) };
    if ((_glance.Eyes - _glance.Head).Length() < FarGlance)
        return;
    _glance.Head = _glance.Eyes;
    _stirsUntil = _time + StirringSeconds / restful;
}

/// From a source of its own: the pet must not change how a level goes.
float PetIdle::Draw(float from, float to)
{
    constexpr int Steps = 1000;
    return from + (to - from) * float(_random.Next(Steps)) / Steps;
}

/// From 0 to 1 and back within a blink.
float PetIdle::CountEyelids()
{
    const float since = _time - _nextBlink;
    if (since < 0 || !_isFocused)
        return 0;
    if (since < ClosingSeconds)
        return since / ClosingSeconds;
    const float opened = (since - ClosingSeconds) / OpeningSeconds;
    if (opened >= 1)
        _nextBlink = _time + Draw(2.f, 5.f);
    return std::max(0.f, 1 - opened);
}

const Engine::AssetRef<Engine::Picture>& PetIdle::ChooseMouth() const
{
    if (std::max(_happiness, _pose->Laughing) > 0.5f)
        return _laugh;
    if (_pose->Open > 0.5f)
        return _openMouth;
    return _pose->Sad > 0.5f ? _sadMouth : _smile;
}

/// They point downwards, but fly when the head is shaken.
void PetIdle::HangEars(Turns& turns, float seconds)
{
    constexpr float OnTheCheek = 13; // degrees; further in, the ear would vanish in the head
    constexpr float Highest = 50;
    const auto& head = turns[size_t(_bones.Head)];
    if (seconds > 0) {
        const float lift = std::min(std::abs(head.Y - std::exchange(_headYaw, head.Y)) / seconds * 0.12f, Highest);
        _earsFlight = std::max(lift, _earsFlight - seconds * 120);
    }
    const float down = -head.Z * _earsHang;
    float& left = turns[size_t(_bones.EarLeft)].Z;
    float& right = turns[size_t(_bones.EarRight)].Z;
    left = std::min(left + down, OnTheCheek) - _earsFlight;
    right = std::max(right + down, -OnTheCheek) + _earsFlight;
}

/// What the pet does on purpose.
PetIdle::Turns PetIdle::FindMeantTurns(float seconds)
{
    Turns turns(_renderer->GetModel()->Bones.size());
    Turn(turns, _bones.Head, _headTilt + _pose->Head);
    Turn(turns, _bones.Head,
        { -_head.Now.Y * 12 - _happiness * 7, _head.Now.X * 24, -_head.Now.X * 4 - _happiness * 12 });
    Turn(turns, _bones.Chest, _pose->Chest);
    Turn(turns, _bones.EarLeft, _pose->Ears);
    Turn(turns, _bones.EarRight, { _pose->Ears.X, -_pose->Ears.Y, -_pose->Ears.Z });
    if (_earsHang > 0)
        HangEars(turns, seconds);
    Turn(turns, _bones.LegLeft, _pose->LegLeft + _paws.GetLeft());
    Turn(turns, _bones.LegRight, _pose->LegRight + _paws.GetRight());
    Turn(turns, _bones.Tail, _pose->Tail);
    return turns;
}

void PetIdle::Swing(Turns& turns) const
{
    for (const auto& [bone, motion] : _swings) {
        const float stirring = motion.IsOnlyHappy ? _happiness : std::max(_stirring, _happiness);
        const float haste = stirring * (1 + _happiness * 0.6f) * _pose->Life; // the tail tells it first
        const float angle = 2 * std::numbers::pi_v<float> * (_time * motion.PerSecond + motion.Phase);
        Turn(turns, bone, motion.Degrees * (std::sin(angle) * haste));
    }
}

void PetIdle::MoveBones(float seconds)
{
    auto turns = FindMeantTurns(seconds);
    _isCalm = std::ranges::equal(turns, _meantTurns,
        [](auto turn, auto previous) { return (turn - previous).SquaredLength() < CalmTurn * CalmTurn; });
    _meantTurns = turns;
    Swing(turns);

    const float depth = _swings.empty() ? 0 : 0.01f * std::min(_pose->Life, 1.f);
    if (turns == _turns) // else all of it would be drawn anew where only the head moves
        _breathing += seconds;
    const float lungs = std::sin(2 * std::numbers::pi_v<float> * _breathing * 0.35f);
    const float breath = 1 + depth * std::round(lungs * 2) / 2; // its few steps return, and are not drawn anew
    for (size_t i = 0; i < turns.size(); ++i)
        if (const bool isChest = int(i) == _bones.Chest; turns[i] != _turns[i] || (isChest && breath != _breath))
            _renderer->SetBone(int(i), Engine::Quaternion::FromEuler(turns[i]), isChest ? breath : 1);
    _turns = std::move(turns);
    _breath = breath;
}

}
