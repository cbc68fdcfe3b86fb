#pragma once

#include "engine/Handler.h"
#include "engine/World.h"

#include <atomic>
#include <future>
#include <list>
#include <string>

namespace Morvane::Engine {

struct HttpAnswer {
    std::string Text;
    std::string Error; ///< empty when the text has come whole
};

/// Fetches texts from the web beside the game, over https only. Answers come in a later frame.
class HttpRequests final : public FrameSystem {
public:
    ~HttpRequests() override;

    void Get(std::string url, Handler<const HttpAnswer&> answered);

private:
    void OnArrivals() override;

    struct Request {
        std::future<HttpAnswer> Answer;
        Handler<const HttpAnswer&> Answered;
    };

    std::atomic<bool> _isEnding = false;
    std::list<Request> _requests;
};

}
