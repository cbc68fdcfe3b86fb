/*
 * Holds the popup as content data and leaves the showing to the instances it creates, each of
 * which gets its own copy of the reference.
 */
#pragma once

#include "core/app/scenes/SceneReference.h"
#include "core/state/items/FallbackOfferController.h"

namespace Morvane::Game {

/// Opens a popup that sells what is missing.
class FallbackOfferControllerDefault final : public Core::FallbackOfferController {
public:
    static void Describe(Engine::TypeBuilder<FallbackOfferControllerDefault>& type);

    std::shared_ptr<Core::FallbackOfferControllerInstance> CreateInstance(Core::Instantiator& instantiator) override;

private:
    Core::SceneReferenceRef _offerPopup;
};

}
