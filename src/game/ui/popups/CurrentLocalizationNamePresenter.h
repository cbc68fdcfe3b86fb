#pragma once

#include "core/presentation/localisation/LocalizatorBase.h"

namespace Morvane::Game {

/// Names the language of the game in the label beside it, in that language itself.
class CurrentLocalizationNamePresenter final : public Core::LocalizatorBase {
private:
    void OnLocalizationChanged() override;
};

}
