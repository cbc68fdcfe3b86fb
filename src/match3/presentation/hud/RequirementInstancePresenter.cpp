#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

void RequirementInstancePresenter::OnModelAttached()
{
    GetSourceModel()->Changed.Add(this, &RequirementInstancePresenter::OnRequirementStateChanged);
}

void RequirementInstancePresenter::OnModelDetaching()
{
    GetSourceModel()->Changed.Remove(this, &RequirementInstancePresenter::OnRequirementStateChanged);
}

}
