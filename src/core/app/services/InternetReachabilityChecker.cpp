/*
 * Reads the system's network interfaces and tells listeners when the device gains or loses a
 * network. CheckRegularly looks at a set interval and a return of the focus looks at once; both
 * use Check, which compares with the last result.
 */
#include "core/app/services/InternetReachabilityChecker.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace Morvane::Core {

REGISTER_TYPE(InternetReachabilityChecker);

namespace {

    /// Any connected interface beside the device's own counts.
    bool HasNetwork()
    {
        ifaddrs* interfaces = nullptr;
        if (getifaddrs(&interfaces) != 0)
            return false;
        bool isFound = false;
        // An entry may have no address at all, hence the null test. AF_PACKET entries describe the
        // link itself and may be there without any IP address, so they do not count.
        for (const auto* each = interfaces; each; each = each->ifa_next)
            isFound |= each->ifa_addr && each->ifa_addr->sa_family != AF_PACKET && (each->ifa_flags & IFF_RUNNING) &&
                !(each->ifa_flags & IFF_LOOPBACK);
        // getifaddrs allocates the list, and the caller has to free it.
        freeifaddrs(interfaces);
        return isFound;
    }

}

void InternetReachabilityChecker::Describe(Engine::TypeBuilder<InternetReachabilityChecker>& type)
{
    type.Field("_recheckInterval", &InternetReachabilityChecker::_recheckInterval);
}

void InternetReachabilityChecker::OnApplicationFocused(bool isFocused)
{
    if (isFocused)
        Check();
}

Engine::Routine InternetReachabilityChecker::CheckRegularly()
{
    for (;;) {
        Check();
        co_await Engine::Seconds(_recheckInterval);
    }
}

void InternetReachabilityChecker::Check()
{
    const bool isReachable = HasNetwork();
    // Stores the new state before raising the event, so that a handler that calls IsReachable
    // already sees it.
    if (std::exchange(_isReachable, isReachable) != isReachable)
        ReachabilityChanged.Raise(isReachable);
}

}
