#pragma once

namespace Morvane::Core {

/// Who is initialised first, and disposed last.
enum class LifetimeOrder {
    SaveFiles,
    AskedInInit, ///< others need its answers in their own `Init`
    Normal,
    EndsBeforeOthers,
    AfterRegistration, ///< others register with it in their own `Init`
    Saving, ///< ends while all that it saves is still there
};

/// For whoever does not count as `Normal`.
class IObjectLifetimeOrderProvider {
public:
    virtual ~IObjectLifetimeOrderProvider() = default;
    virtual LifetimeOrder GetOrder() const = 0;
};

}
