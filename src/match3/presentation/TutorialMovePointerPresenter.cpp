#include "match3/presentation/TutorialMovePointerPresenter.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TutorialMovePointerPresenter);

}
