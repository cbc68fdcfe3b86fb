#pragma once

#include "match3/mechanics/blockers/BaseStubHolder.h"

namespace Morvane::Match3 {

/// A blocker over four cells that gives away one of its things with each hit, and can be hit in all cells at once.
/// The first hit of one with a lid only takes that off.
class ProjectileHolder final : public BaseStubHolder {
public:
    static void Describe(Engine::TypeBuilder<ProjectileHolder>& type);

    bool HasLid() const { return _hasLid; }
    /// Called by the view.
    void TakeOffLid() { _hasLid = false; }

    std::string GetUniqueName() const override { return "ProjectileHolder"; }

private:
    int GetHitsAtOnce() const override { return _hasLid ? 1 : int(GetStubs().size()); }

    bool _hasLid = false;
};

}
