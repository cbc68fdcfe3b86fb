#pragma once

#include "engine/Object.h"
#include "engine/Routine.h"

namespace Morvane::Engine {

class Fsm;
class SceneObject;
struct FsmState;
template <class T>
class TypeBuilder;

/// One thing that a state of a machine does. Its state is done when all its steps have finished.
class FsmStep : public Object {
public:
    Fsm& GetMachine() const { return *_machine; }
    const FsmState& GetState() const { return *_state; }
    /// The object that carries the machine.
    SceneObject& GetOwner() const;
    /// From its "enter" until its "exit".
    bool IsEntered() const { return _isEntered; }

    std::string GetDisplayText() const override;

    /// Also what it hears of its state.
    void EndListening()
    {
        Object::EndListening();
        _entry.End();
    }

protected:
    /// For what a step hears only until its state is left: `event.Add(WhileEntered(this), &Wait::OnKnock)`.
    template <class T>
    static PhaseListener<T> WhileEntered(T* step)
    {
        return { step, step->_entry.GetIdentity() };
    }

    /// A step that fails on entering counts as finished.
    virtual void OnEnter() = 0;
    /// When the machine goes on to another state, not when it is destroyed.
    virtual void OnExit() { }

    /// The machine goes on in its next update, never inside this call.
    void Finish() { _isFinished = true; }
    /// Runs on the machine, and goes on when the state is left. The step has finished when it ends, also by an error.
    RoutineHandle FinishAfter(Routine routine);

private:
    friend class Fsm;

    Routine Run(Routine routine, Identity entry);

    Fsm* _machine = nullptr;
    const FsmState* _state = nullptr;
    bool _isEntered = false;
    bool _isFinished = false;
    Phase _entry; ///< ends when the state is left
};

}
