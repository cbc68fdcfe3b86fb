#include "engine/platform/QuitSignals.h"

#include <csignal>
#include <initializer_list>

namespace Morvane::Engine {

static volatile std::sig_atomic_t hasCome = 0;

static void Note(int) { hasCome = 1; }

/// Whoever writes hears of the failure anyway. Unlike SIG_IGN, programs that the game starts don't inherit this.
static void PassOver(int) { }

/// Signals that are dealt with otherwise stay as they are: `nohup` ignores one.
static void Replace(std::initializer_list<int> signals, void (*before)(int), void (*after)(int))
{
    for (const int signal : signals) {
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

static constexpr std::initializer_list<int> Requests { SIGHUP, SIGINT, SIGTERM };
static constexpr std::initializer_list<int> WriteFailures { SIGPIPE, SIGXFSZ };

QuitSignals::QuitSignals()
{
    Replace(Requests, SIG_DFL, Note);
    Replace(WriteFailures, SIG_DFL, PassOver);
}

QuitSignals::~QuitSignals()
{
    Replace(Requests, Note, SIG_DFL);
    Replace(WriteFailures, PassOver, SIG_DFL);
}

bool QuitSignals::HaveCome() const { return hasCome != 0; }

}
