/*
 * Has UpdateModel called after each change of the attached model, while this is presenting.
 */
#include "match3/presentation/hud/RequirementInstancePresenter.h"

namespace Morvane::Match3 {

void RequirementInstancePresenter::OnModelAttached()
{
    GetSourceModel()->Changed.Add(WhilePresenting(this), &RequirementInstancePresenter::UpdateModel);
}

}
