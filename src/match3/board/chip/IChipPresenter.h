#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "match3/board/Direction.h"

#include <string_view>

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

class ChipComponent;

/// A chip's view as the board knows it. It stays where it is in the world when its chip changes cells, and travels
/// after it; see ChipMovement.
class IChipPresenter {
public:
    virtual ~IChipPresenter() = default;

    virtual Engine::SceneObject& GetViewObject() = 0;
    virtual Engine::Ref<ChipComponent> GetChip() const = 0;
    virtual void SetChip(Engine::Ref<ChipComponent> chip) = 0;
    /// The chip goes while it still has its view: the view ends its own way and disposes of itself.
    virtual void DestroyView() = 0;

    /// Each does nothing without a running animator, and gives whether it reached one.
    virtual bool SetTrigger(std::string_view name) = 0;
    virtual bool SetBool(std::string_view name, bool value) = 0;
    virtual bool SetAnimationDirection(Direction direction) = 0;
    virtual void AddAnimationStateEnterHandler(std::string_view state, Engine::Handler<> handler) = 0;
    virtual void RemoveAnimationStateEnterHandler(std::string_view state, const Engine::Handler<>& handler) = 0;
    /// When false, a hint goes on to the view of the chip nested in this one.
    virtual bool IsAnimatedInHint() const = 0;

    /// The cell has been touched; the view raises the event of the same name.
    virtual void OnTapped() = 0;
    virtual void OnDoubleTapped() = 0;
    virtual void OnLongTapped() = 0;
    Engine::Event<Engine::Ref<ChipComponent>> Tapped;
    Engine::Event<Engine::Ref<ChipComponent>> DoubleTapped;
    Engine::Event<Engine::Ref<ChipComponent>> LongTapped;

    Engine::Event<Engine::Ref<ChipComponent> /*now*/, Engine::Ref<ChipComponent> /*previous*/> PresentingChipChanged;
};

}
