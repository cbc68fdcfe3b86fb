#pragma once

#include "core/app/di/BaseSceneInstaller.h"

namespace Morvane::Core {

/// Lets the objects of a popup's scene find their popup.
class PopupInstaller : public BaseSceneInstaller {
public:
    void InstallBindings(Context& context) override;
};

}
