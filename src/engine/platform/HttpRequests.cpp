#include "engine/platform/HttpRequests.h"

#include "engine/Log.h"

#include <chrono>
#include <curl/curl.h>

namespace Morvane::Engine {

namespace {

    constexpr size_t LongestAnswer = 1 << 20;
    constexpr long LongestSeconds = 15;

    size_t TakeAnswerPart(const char* data, size_t size, size_t count, void* into)
    {
        auto& text = *static_cast<std::string*>(into);
        if (text.size() + size * count > LongestAnswer)
            return 0;
        text.append(data, size * count);
        return size * count;
    }

    int ShouldAbort(void* isEnding, curl_off_t, curl_off_t, curl_off_t, curl_off_t)
    {
        return *static_cast<const std::atomic<bool>*>(isEnding);
    }

    HttpAnswer Fetch(const std::string& url, const std::atomic<bool>& isEnding)
    {
        HttpAnswer answer;
        const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> request(curl_easy_init(), &curl_easy_cleanup);
        curl_easy_setopt(request.get(), CURLOPT_URL, url.c_str());
        curl_easy_setopt(request.get(), CURLOPT_PROTOCOLS_STR, "https");
        curl_easy_setopt(request.get(), CURLOPT_TIMEOUT, LongestSeconds);
        curl_easy_setopt(request.get(), CURLOPT_FAILONERROR, 1L);
        curl_easy_setopt(request.get(), CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(request.get(), CURLOPT_WRITEFUNCTION, &TakeAnswerPart);
        curl_easy_setopt(request.get(), CURLOPT_WRITEDATA, &answer.Text);
        curl_easy_setopt(request.get(), CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(request.get(), CURLOPT_XFERINFOFUNCTION, &ShouldAbort);
        curl_easy_setopt(request.get(), CURLOPT_XFERINFODATA, &isEnding);
        if (const auto result = curl_easy_perform(request.get()); result != CURLE_OK)
            answer.Error = curl_easy_strerror(result);
        return answer;
    }

}

HttpRequests::~HttpRequests()
{
    _isEnding = true;
    _requests.clear(); // waits until they have noticed
}

void HttpRequests::Get(std::string url, Handler<const HttpAnswer&> answered)
{
    _requests.push_back(
        { std::async(std::launch::async, [this, url = std::move(url)] { return Fetch(url, _isEnding); }),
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
        request = _requests.erase(request);
        try {
            answered(answer);
        } catch (...) {
            Log::CurrentException(this);
        }
    }
}

}
