/*
 * Runs each request as an asynchronous task and passes finished answers to their handlers in
 * OnArrivals, on the thread that calls it. An Error thrown by the transfer becomes the answer's
 * error text.
 */
#include "engine/platform/HttpRequests.h"

#include "engine/Error.h"
#include "engine/Log.h"

#include <chrono>

namespace Morvane::Engine {

static HttpAnswer Fetch(const std::string& url, const Transfer& transfer)
{
    constexpr size_t LongestAnswer = 1 << 20;
    try {
        return { transfer.ReadText(url, LongestAnswer), {} };
    } catch (const Error& error) {
        return { {}, error.what() };
    }
}

HttpRequests::~HttpRequests()
{
    // Must come before the clearing: the future of such a task blocks in its destructor until the
    // task ends.
    _ending.request_stop();
    _requests.clear(); // waits until they have noticed
}

void HttpRequests::Get(std::string url, Handler<const HttpAnswer&> answered, Transfer::From from)
{
    const Transfer transfer(from, _ending.get_token());
    _requests.push_back(
        { std::async(std::launch::async, [transfer, url = std::move(url)] { return Fetch(url, transfer); }),
            std::move(answered) });
}

void HttpRequests::OnArrivals()
{
    for (auto request = _requests.begin(); request != _requests.end();) {
        if (request->Answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
            ++request;
            continue;
        }
        const auto answer = request->Answer.get();
        const auto answered = request->Answered;
        // Taken out before the call, so a handler can add requests with Get, and one that throws
        // isn't called again.
        request = _requests.erase(request);
        try {
            answered(answer);
        } catch (...) {
            Log::CurrentException(this);
        }
    }
}

}
