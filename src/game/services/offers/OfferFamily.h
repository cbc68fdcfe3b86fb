#pragma once

#include "core/app/BaseScriptableObject.h"

namespace Morvane::Game {

/// Offers that belong together. The family with the highest priority is promoted first.
class OfferFamily final : public Core::BaseScriptableObject {
public:
    /// The names say the opposite of what they do: only one offer of a `NonExclusive` family is active at a time.
    enum class OfferFamilyType { Exclusive = 0, NonExclusive = 1 };

    static void Describe(Engine::TypeBuilder<OfferFamily>& type);

    int GetPriority() const { return _priority; }
    OfferFamilyType GetFamilyType() const { return _offerFamilyType; }

private:
    int _priority = 0;
    OfferFamilyType _offerFamilyType = OfferFamilyType::Exclusive;
};

}
