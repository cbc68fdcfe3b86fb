/*
 * Puts a part over each stub chip, in the order of the holder's stubs, so the back of the list
 * stands over the stub that the barrier loses next. An impact jolts all standing parts. After a
 * hit the back part leaves the list and falls in a routine of its own.
 */
#include "match3/mechanics/blockers/BarrierChipPresenter.h"

#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BarrierChipPresenter);

void BarrierChipPresenter::Describe(Engine::TypeBuilder<BarrierChipPresenter>& type)
{
    type.Base<StubHolderPresenter>()
        .Field("_part", &BarrierChipPresenter::_part)
        .Field("_partsParent", &BarrierChipPresenter::_partsParent);
}

void BarrierChipPresenter::OnStart()
{
    StubHolderPresenter::OnStart();
    if (!GetHolder())
        return;
    for (const auto& stub : GetHolder()->GetStubs()) {
        const auto part = GetInstantiator().Instantiate(_part, _partsParent.Get(), Engine::Placement::KeepLocal);
        // The offset of the stub from this object: a stub at (3, 2) and a presenter at (1, 2) give
        // (2, 0).
        part->GetTransform().SetLocalPosition(stub->GetTransform().GetPosition() - GetTransform().GetPosition());
        _parts.push_back(part);
    }
}

void BarrierChipPresenter::OnImpacted(Core::Hold& impactEnd)
{
    for (const auto& part : _parts)
        part->Play("jolt");
    StubHolderPresenter::OnImpacted(impactEnd);
}

Engine::Vector3 BarrierChipPresenter::GetHitPosition() const { return _parts.back()->GetTransform().GetPosition(); }

/// The last one goes with the whole.
void BarrierChipPresenter::OnHitShown()
{
    // The list must keep one part, as GetHitPosition reads its back without a check.
    if (_parts.size() < 2)
        return;
    // The routine holds its own reference, so the part can leave the list while it still falls.
    Start(Fall(_parts.back()));
    _parts.pop_back();
}

Engine::Routine BarrierChipPresenter::Fall(Engine::Ref<Engine::ClipPlayer> part) const
{
    co_await Engine::PlayToEnd(part, "fall");
    GetInstantiator().DisposeGameObject(part->GetObject());
}

}
