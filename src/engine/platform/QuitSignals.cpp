#include "engine/platform/QuitSignals.h"

#include <csignal>
#include <initializer_list>

namespace Morvane::Engine {

static volatile std::sig_atomic_t hasCome = 0;

static void Note(int) { hasCome = 1; }

/// Signals that are dealt with otherwise stay as they are: `nohup` ignores one.
static void Replace(void (*before)(int), void (*after)(int))
{
    for (const int signal : { SIGHUP, SIGINT, SIGTERM }) {
        struct sigaction action {};
        sigaction(signal, nullptr, &action);
        if (action.sa_handler != before)
            continue;
        action = {};
        action.sa_handler = after;
        action.sa_flags = SA_RESTART;
        sigaction(signal, &action, nullptr);
    }
}

QuitSignals::QuitSignals() { Replace(SIG_DFL, Note); }
QuitSignals::~QuitSignals() { Replace(Note, SIG_DFL); }

bool QuitSignals::HaveCome() const { return hasCome != 0; }

}
