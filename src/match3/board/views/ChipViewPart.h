#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Match3 {

class ChipComponent;
class IChipPresenter;

/// Base of what sits on a chip's view and listens to the chip that the view presents, as long as it does.
class ChipViewPart : public Core::BaseBehaviour {
protected:
    IChipPresenter& GetPresenter() const;
    Engine::Ref<ChipComponent> GetChip() const;

    /// For what is heard of the chip until the view lets go of it, or this component is disabled:
    /// `chip.ChildChanged.Add(WhileFollowing(this), &Shadow::OnChildChanged)`.
    template <class T>
    static Engine::PhaseListener<T> WhileFollowing(T* part)
    {
        return { part, part->_following.GetIdentity() };
    }

    /// Always in pairs, and only while this component is enabled.
    virtual void Listen(ChipComponent& chip) = 0;
    virtual void StopListening(ChipComponent& /*chip*/) { }
    /// Before the first chip, and after the last.
    virtual void OnSwitchedOn() { }
    virtual void OnSwitchedOff() { }

private:
    void OnEnabled() final;
    void OnDisabled() final;

    void Follow(Engine::Ref<ChipComponent> chip);
    void OnViewDetached() { Follow(nullptr); }

    mutable Engine::Ref<IChipPresenter> _presenter;
    Engine::Ref<ChipComponent> _followed;
    Engine::Phase _following;
};

}
