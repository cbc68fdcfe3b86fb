#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Routine.h"
#include "engine/content/Template.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class Offer;

/// Loads the buttons of offers when their place is first seen. Each decides by itself whether it is there.
class OfferButtonsSpawner final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<OfferButtonsSpawner>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override { Start(Spawn()); }

    Engine::Routine Spawn();

    Core::KeyValueList<Engine::AssetRef<Offer>, Core::AssetReference<Engine::Template>> _offerButtonsMap;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
