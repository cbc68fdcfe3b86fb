/*
 * Downloads over libcurl on the calling thread, either into a string or onto the end of a file.
 * ReadText and ReadFile each set up a Request with a function that takes the data; Run drives it
 * until it is done, stopped or silent for too long, and OnData passes on each piece. Exceptions
 * from that function are carried around curl and thrown again by Run. Other failures come back as
 * a code, which Check turns into a ConnectionError.
 */
#include "engine/platform/Transfer.h"

#include "engine/platform/FileSystem.h"

#include <curl/curl.h>

#include <cerrno>
#include <cstring>
#include <functional>
#include <memory>
#include <span>

#include <fcntl.h>
#include <unistd.h>

namespace Morvane::Engine {

/// One request, while it runs.
class Transfer::Request {
public:
    /// Takes what has come, or throws.
    using Take = std::function<void(std::span<const char>)>;

    Request(const Transfer& transfer, const std::string& url, Take take)
        : _transfer(transfer)
        , _url(url)
        , _take(std::move(take))
    {
        // Indexed by Transfer::From, so both must keep the same order.
        constexpr const char* Protocols[] = { "https", "https,http", "file" };
        Set(CURLOPT_URL, url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, Protocols[int(transfer._from)]);
        // Answers from 400 on become an error; otherwise the server's error page would be taken
        // for the content.
        Set(CURLOPT_FAILONERROR, 1L);
        // Keeps curl from using signals for its timeouts, which doesn't go together with several
        // threads.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_WRITEFUNCTION, &Request::OnData);
        Set(CURLOPT_WRITEDATA, this);
    }

    // curl_easy_setopt takes variable arguments and converts nothing: the value must have exactly
    // the type that the option expects, such as 1L rather than 1, or a curl_off_t for sizes.
    template <class Value>
    void Set(CURLoption option, Value value)
    {
        curl_easy_setopt(_handle.get(), option, value);
    }

    // May be called again on the same request, as ReadFile does: the connection loop and the time
    // of the last data start anew, while the options stay.
    CURLcode Run()
    {
        const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> loop(curl_multi_init(), &curl_multi_cleanup);
        curl_multi_add_handle(loop.get(), _handle.get());
        // Cuts short the waiting in curl_multi_poll when a stop is requested. Declared after the
        // loop, it is destroyed first, and its destructor waits for a running callback, so that
        // the callback can't touch a loop that is gone.
        const std::stop_callback wake(_transfer._stop, [&loop] { curl_multi_wakeup(loop.get()); });
        _lastData = Clock::now();
        for (int running = 1; running > 0 && !_transfer._stop.stop_requested() && !IsSilent();) {
            curl_multi_perform(loop.get(), &running);
            if (running > 0)
                curl_multi_poll(loop.get(), nullptr, 0, int(LongestSilence.count()), nullptr);
        }
        int left = 0;
        // There is a message only when the transfer has ended by itself. The result is copied at
        // once, since removing the handle makes the message invalid.
        const auto* message = curl_multi_info_read(loop.get(), &left);
        const CURLcode result = message ? message->data.result
            : IsSilent()                ? CURLE_OPERATION_TIMEDOUT
                                        : CURLE_ABORTED_BY_CALLBACK;
        curl_multi_remove_handle(loop.get(), _handle.get());
        // Comes before the result is given: curl itself would only tell that writing failed, not
        // why.
        if (_error)
            std::rethrow_exception(_error);
        // A redirection without any content never gets to OnData, so the answer is looked at here
        // too.
        CheckPlace();
        return result;
    }

    // Apart from Run, so that ReadFile can deal with a range error before it counts as a failure.
    void Check(CURLcode result) const
    {
        if (result != CURLE_OK)
            throw ConnectionError(_url + ": " + curl_easy_strerror(result));
    }

private:
    using Clock = std::chrono::steady_clock;

    /// What comes with a redirection is only a page about it. Nobody follows: it may lead anywhere.
    void CheckPlace() const
    {
        long answer = 0;
        curl_easy_getinfo(_handle.get(), CURLINFO_RESPONSE_CODE, &answer);
        if (answer >= 300 && answer < 400)
            throw ConnectionError(_url + " has moved");
    }
    bool IsSilent() const { return Clock::now() - _lastData >= LongestSilence; }

    // Called by curl from within Run. Any count other than the one received makes curl end the
    // transfer; exceptions must not pass through its C code, so they are kept in _error and 0 is
    // returned.
    static size_t OnData(const char* data, size_t size, size_t count, void* self)
    {
        auto& request = *static_cast<Request*>(self);
        if (request._transfer._stop.stop_requested())
            return 0;
        request._lastData = Clock::now();
        try {
            request.CheckPlace();
            request._take({ data, size * count });
            return size * count;
        } catch (...) {
            request._error = std::current_exception();
            return 0;
        }
    }

    const Transfer& _transfer;
    const std::string _url;
    Take _take;
    std::exception_ptr _error;
    Clock::time_point _lastData;
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> _handle { curl_easy_init(), &curl_easy_cleanup };
};

namespace {

    /// A file that grows at its end.
    class GrowingFile {
    public:
        // O_APPEND puts each write at the present end, so that writing goes on rightly both in a
        // file that was there and after Empty. A new file can be read and written by its owner
        // only.
        explicit GrowingFile(const std::filesystem::path& path)
            : _file(open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, S_IRUSR | S_IWUSR))
        {
            if (_file < 0)
                Fail();
        }
        GrowingFile(const GrowingFile&) = delete;
        ~GrowingFile() { close(_file); }

        void Add(std::span<const char> data)
        {
            if (FileSystem::GetCurrent().WriteAll(_file, { data.data(), data.size() }))
                return;
            // Emptying the file may change errno, but the message should tell why the writing
            // failed.
            const int reason = errno;
            Empty(); // the player's saves need what a full disk still has
            errno = reason;
            Fail();
        }
        void Empty()
        {
            if (ftruncate(_file, 0) != 0)
                Fail();
        }

    private:
        [[noreturn]] static void Fail()
        {
            throw IOError(std::string("What is downloaded can't be kept: ") + std::strerror(errno));
        }

        int _file;
    };

}

std::string Transfer::ReadText(const std::string& url, size_t largest) const
{
    std::string text;
    Request request(*this, url, [&](std::span<const char> data) {
        // The text never gets longer than largest, so the subtraction can't wrap around. With 8 of
        // 10 bytes there, a piece of 3 is refused because only 2 are left.
        if (data.size() > largest - text.size())
            throw InvalidDataError(url + " is too long");
        text.append(data.data(), data.size());
    });
    // Limits the whole request, not just a silence: a text must have come completely within this
    // time, while ReadFile may go on for as long as data keeps coming.
    request.Set(CURLOPT_TIMEOUT_MS, long(LongestSilence.count()));
    request.Check(request.Run());
    return text;
}

void Transfer::ReadFile(
    const std::string& url, const std::filesystem::path& path, uint64_t size, std::atomic<uint64_t>& present) const
{
    GrowingFile file(path);
    present = std::filesystem::file_size(path);
    // A longer file can't be the beginning of the one wanted, so it is fetched from the start.
    if (present > size) {
        file.Empty();
        present = 0;
    }
    // Nothing is asked of the server for a complete file, nor for one of size 0, which has just
    // been created.
    if (present == size)
        return;
    Request request(*this, url, [&](std::span<const char> data) {
        if (data.size() > size - present)
            throw InvalidDataError(url + " is longer than it should be");
        // Kept first, counted afterwards, so that present doesn't count bytes whose writing
        // failed.
        file.Add(data);
        present += data.size();
    });
    // With 300 of 1000 bytes there, the server is asked for what follows the first 300.
    request.Set(CURLOPT_RESUME_FROM_LARGE, curl_off_t(present));
    CURLcode result = request.Run();
    // The server can't start in the middle. What is there must go before the second run, or the
    // whole file would be added behind it.
    if (result == CURLE_RANGE_ERROR) {
        file.Empty();
        present = 0;
        request.Set(CURLOPT_RESUME_FROM_LARGE, curl_off_t(0));
        result = request.Run();
    }
    request.Check(result);
    // What has come stays in the file, and the next call goes on from there.
    if (present < size)
        throw ConnectionError(url + " is shorter than it should be");
}

}
