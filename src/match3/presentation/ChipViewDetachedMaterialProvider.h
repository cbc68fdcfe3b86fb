#pragma once

#include "match3/presentation/ViewDetachedMaterialProvider.h"

namespace Morvane::Match3 {

class ChipComponent;
class ChipPresenter;

/// A chip's view belongs to the board as long as it presents a chip.
class ChipViewDetachedMaterialProvider final : public ViewDetachedMaterialProvider {
public:
    static void Describe(Engine::TypeBuilder<ChipViewDetachedMaterialProvider>& type);

private:
    void Init() override;
    void OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous);

    Engine::Ref<ChipPresenter> _presenter;
};

}
