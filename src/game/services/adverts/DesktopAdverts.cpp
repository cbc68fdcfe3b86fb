/*
 * Plays scripted adverts: both kinds run the same routine, which waits for the script's seconds
 * and then reports its answer or stays silent.
 */
#include "game/services/adverts/DesktopAdverts.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(DesktopAdverts);

void DesktopAdverts::ShowInterstitial(Engine::Handler<> ended)
{
    Start(Show([ended = std::move(ended)](bool) { ended(); }));
}

Engine::Routine DesktopAdverts::Show(Engine::Handler<bool> ended)
{
    co_await Engine::Seconds(_script.Seconds);
    if (_script.Ends != Answer::Never)
        ended(_script.Ends == Answer::Watched);
}

}
