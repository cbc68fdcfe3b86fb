#pragma once

#include "core/app/BaseScriptableObject.h"

namespace Morvane::Core {

/// A tab of the developer panel. Its name is the caption.
class CheatPanelCategory final : public BaseScriptableObject { };

}
