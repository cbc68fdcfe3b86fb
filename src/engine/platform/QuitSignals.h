#pragma once

namespace Morvane::Engine {

/// How a desktop or a terminal asks a program to end: SIGHUP, SIGINT, SIGTERM. As long as this lives, they leave it the
/// time to do so by itself. SIGPIPE and SIGXFSZ don't end it either: nobody may be left who reads what it logs.
class QuitSignals final {
public:
    QuitSignals();
    ~QuitSignals();
    QuitSignals(const QuitSignals&) = delete;

    bool HaveCome() const;
};

}
