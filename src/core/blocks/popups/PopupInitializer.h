#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {

/// A popup that only shows a model: its presenters get it from the hub beside the popup.
class PopupInitializer final : public Popup {
public:
    struct Args : Popup::Args {
        explicit Args(Engine::Ref<Engine::Object> model)
            : Model(std::move(model))
        {
        }

        Engine::Ref<Engine::Object> Model;
    };

private:
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
};

}
