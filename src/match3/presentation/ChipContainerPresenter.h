#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/views/ChipViewPart.h"

namespace Morvane::Match3 {

class ChipPresenter;

/// On the view of a chip that can hold another: shows the inner chip or hides it, lets it feel the outer one's impacts,
/// and brings it in when the outer one has gone.
class ChipContainerPresenter final : public ChipViewPart, public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<ChipContainerPresenter>& type);

    /// A chip comes in. It is shown or hidden when everybody has let go.
    Engine::Event<Core::Hold&> ChildAttaching;

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override;
    void ForceDestroy() override { }

private:
    void OnSwitchedOn() override;
    void Listen(ChipComponent& chip) override;
    void StopListening(ChipComponent& chip) override;

    void OnChildChanged(ChipComponent& chip, Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now);
    void OnChildAttached();
    void OnAppearing(bool isForced);
    Engine::Ref<ChipPresenter> GetChildView() const;

    ImpactPriority _impactPriority;
};

}
