#pragma once

#include "engine/Event.h"
#include "engine/World.h"
#include "engine/input/Pointer.h"

#include <optional>
#include <span>
#include <utility>
#include <vector>

namespace Morvane::Engine {

class Gesture;
class IPointerTarget;

/// Brings what fingers and the mouse do to the gestures and widgets under them, and to whoever listens here.
class Pointers final : public FrameSystem {
public:
    /// Handed in by the window, by tests and by scripts; the next input phase deals with them in this order.
    void Press(int id, Vector2 position) { _inputs.push_back({ Kind::Press, id, position }); }
    void Move(int id, Vector2 position);
    void Release(int id, Vector2 position) { _inputs.push_back({ Kind::Release, id, position }); }
    /// The mouse moves without a button.
    void Hover(Vector2 position);
    /// The mouse wheel was turned there.
    void Scroll(Vector2 position, Vector2 steps) { _inputs.push_back({ Kind::Scroll, Nobody, position, steps }); }

    /// For every pointer wherever it is, also while objects can't be touched; after gestures and widgets. A press that
    /// was taken away counts as released.
    Event<const Pointer&> Pressed;
    /// Only where the player means the world, and no button or popup before it.
    Event<const Pointer&> WorldPressed;
    Event<const Pointer&> Moved;
    Event<const Pointer&> Released;
    /// Of such a press in the world, when the player lets it go himself.
    Event<const Pointer&> WorldReleased;

    /// In the order in which they were pressed, without the one whose release is being told.
    std::vector<Pointer> GetPressed() const;
    bool IsAnyPressed() const { return !_held.empty(); }
    /// Where the mouse is, if it has moved without a button in the last seconds.
    std::optional<Vector2> GetHover(double seconds) const
    {
        return _hover && _time - _hover->second < seconds ? std::optional(_hover->first) : std::nullopt;
    }

    /// Only these objects can be touched until the restriction is cleared; what lies below them can't.
    void SetExclusive(std::vector<Ref<SceneObject>> objects) { _exclusive = std::move(objects); }
    void ClearExclusive() { _exclusive.reset(); }
    bool HasExclusive() const { return _exclusive.has_value(); }
    /// What can be touched at a point, the foremost first.
    std::vector<Ref<SceneObject>> HitTest(Vector2 position) const;

    /// As if the player clicked the widget there; nothing happens when he would meet something else, or nothing.
    void Click(const Ref<IPointerTarget>& widget, Vector2 position);

    /// Takes the pointer from everybody and gives it to what can be touched there now, as if it were pressed anew.
    void Return(int id);
    void CancelAll();

    /// While off, nothing comes in, and what was pressed is cancelled.
    void SetEnabled(bool isEnabled);
    bool IsEnabled() const { return _isEnabled; }

    /// Seconds for which players hold and pause; never scaled.
    double GetTime() const { return _time; }

private:
    friend class Gesture;

    static constexpr int Nobody = -1;

    enum class Kind { Press, Move, Release, Scroll };
    struct Input {
        Kind Done;
        int Id;
        Vector2 Position;
        Vector2 Steps {}; ///< only of the wheel
    };
    struct Held {
        Engine::Pointer Pointer;
        Ref<SceneObject> Target; ///< none when it met nothing
        std::vector<Ref<Gesture>> Gestures; ///< also those that follow another finger now
        bool IsForWorld = false;
    };

    void OnInput() override;
    /// Points of the old window mean something else in the new one.
    void OnWindowChanged();
    void Handle(const Input& input);
    /// Offers the pointer to what it meets.
    void Meet(int id);
    void GoOn(Held& held, Vector2 position);
    void End(int id, Vector2 position);
    /// That could go on with what the gesture does; none when no other finger is on its object.
    const Pointer* FindOther(const Ref<Gesture>& gesture) const;
    void Cancel(int id);
    /// The pointer is this gesture's from now on, and theirs that may run together with it.
    void TakeOver(int id, Gesture& gesture);
    /// What can no longer be touched loses the pointers with which nothing has begun.
    void DropUnreachable();

    Held* Find(int id);
    bool CanTouch(const Ref<SceneObject>& object) const;
    bool MeetsWidget(Vector2 position) const;

    std::vector<Input> _inputs;
    std::vector<Held> _held;
    std::optional<std::vector<Ref<SceneObject>>> _exclusive;
    std::optional<std::pair<Vector2, double>> _hover; ///< with its time
    bool _isEnabled = true;
    double _time = 0;
    uint32_t _displayVersion = 0;
};

}
