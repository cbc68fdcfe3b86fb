#pragma once

#include "engine/Handler.h"
#include "engine/World.h"
#include "engine/platform/Transfer.h"

#include <future>
#include <list>
#include <stop_token>
#include <string>

namespace Morvane::Engine {

struct HttpAnswer {
    std::string Text;
    std::string Error; ///< empty when the text has come whole
};

/// Fetches texts beside the game, unless asked otherwise over https only. Answers come in a later frame.
class HttpRequests final : public FrameSystem {
public:
    ~HttpRequests() override;

    void Get(std::string url, Handler<const HttpAnswer&> answered, Transfer::From from = Transfer::From::SafeServer);

private:
    void OnArrivals() override;

    struct Request {
        std::future<HttpAnswer> Answer;
        Handler<const HttpAnswer&> Answered;
    };

    std::stop_source _ending;
    std::list<Request> _requests;
};

}
