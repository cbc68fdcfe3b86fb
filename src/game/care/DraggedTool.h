#pragma once

#include "engine/Curve.h"
#include "engine/Event.h"
#include "engine/input/DragGesture.h"
#include "game/care/CareTool.h"

namespace Morvane::Game {

/// A tool that the player drags over the pet. It leans towards the pet's middle.
class DraggedTool : public CareTool {
public:
    static void Describe(Engine::TypeBuilder<DraggedTool>& type);

    Engine::Event<> TransformStarted;
    Engine::Event<> Transformed;
    Engine::Event<> TransformFinished;
    /// It lies in its place again.
    Engine::Event<> Returned;

    bool IsHeld() const { return bool(_transformGesture->GetPointer()); }
    void PutDown() override { _transformGesture->SetEnabled(false); }

protected:
    Engine::DragGesture& GetGesture() const { return *_transformGesture; }

private:
    void OnEnabled() override;
    void OnMotion() override { Lean(); }
    virtual void OnTransformStart() { }
    virtual void OnTransform() { }
    virtual void OnTransformComplete() { }

    void Start();
    void Move();
    void Finish();
    void OnReturned() { Returned.Raise(); }
    void Lean();

    Engine::Ref<Engine::DragGesture> _transformGesture;
    Engine::Ref<Engine::Transform> _leaning;
    Engine::Curve _leaningCurve; ///< degrees, by how far it is to the right of the room's middle, where the pet sits
};

}
