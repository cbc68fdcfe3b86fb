/*
 * Declares a chip view that shows nothing but answers as a presenter and as an impact controller.
 * Taps are passed on as events with the current chip, and animation calls are accepted without
 * effect, except that triggers are written down for tests to read. Movements and impacts are held
 * for _frames steps by the nested Holds system.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/chip/IImpactController.h"

#include <string>

namespace Morvane::Match3 {

/// A chip's view without a picture: it lets go of each movement and each impact after so many frames.
class ChipView final : public Core::BaseBehaviour, public IChipPresenter, public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<ChipView>& type);

    Engine::SceneObject& GetViewObject() override { return GetObject(); }
    Engine::Ref<ChipComponent> GetChip() const override { return _chip; }
    void SetChip(Engine::Ref<ChipComponent> chip) override;
    void DestroyView() override { GetObject().Destroy(); }

    bool SetTrigger(std::string_view name) override;
    bool SetBool(std::string_view, bool) override { return true; }
    bool SetAnimationDirection(Direction) override { return true; }
    void AddAnimationStateEnterHandler(std::string_view, Engine::Handler<>) override { }
    void RemoveAnimationStateEnterHandler(std::string_view, const Engine::Handler<>&) override { }
    bool IsAnimatedInHint() const override { return true; }
    void OnTapped() override { Tapped.Raise(_chip); }
    void OnDoubleTapped() override { DoubleTapped.Raise(_chip); }
    void OnLongTapped() override { LongTapped.Raise(_chip); }

    /// All that were set, each with a blank after it.
    std::string Triggers;

private:
    class Holds;

    void OnMoving(const ChipMove& move, Core::Hold& end);
    void Hold(Core::Hold& end);
    void Follow();

    const ImpactPriority& GetPriority() const override { return _priority; }
    Answer OnImpact(ChipComponent&, const ImpactTypeRef&, Core::Hold& impactEnd) override;
    void Cancel() override;
    // Lets go of this view's waiting holds and leaves its object in place; DestroyView is what
    // removes that.
    void ForceDestroy() override { Cancel(); }

    // Read when a hold is taken, so a change affects later holds and not those already waiting.
    int _frames = 1;

    ImpactPriority _priority { { "View", 40 } };
    Engine::Ref<ChipComponent> _chip;
};

}
