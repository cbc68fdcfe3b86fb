#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/instances/IInstanceFactory.h"
#include "engine/Handler.h"
#include "engine/Routine.h"

namespace Morvane::Core {

/// Offers more of an item to somebody who cannot pay.
class FallbackOfferControllerInstance : public Engine::Object {
public:
    virtual void ShowOffer(Engine::Handler<> onFinish) = 0;
    /// The same, for whoever runs routines himself.
    virtual Engine::Routine ShowOfferRoutine(Engine::Handler<> onFinish) = 0;
};

class FallbackOfferController : public BaseScriptableObject,
                                public IInstanceFactory<FallbackOfferControllerInstance> { };

}
