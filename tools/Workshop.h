#pragma once

#include <future>
#include <semaphore>
#include <type_traits>
#include <utility>

namespace Morvane::Tools {

/// Work in threads of its own, but only some of it at the same time: it takes much memory, and compilers run beside it.
class Workshop {
public:
    explicit Workshop(int places)
        : _places(places)
    {
    }

    template <class Work>
    std::future<std::invoke_result_t<Work&>> Start(Work work)
    {
        return std::async(std::launch::async, [this, work = std::move(work)]() mutable {
            const Place place(_places);
            return work();
        });
    }

private:
    class Place {
    public:
        explicit Place(std::counting_semaphore<>& places)
            : _places(places)
        {
            _places.acquire();
        }
        Place(const Place&) = delete;
        ~Place() { _places.release(); }

    private:
        std::counting_semaphore<>& _places;
    };

    std::counting_semaphore<> _places;
};

}
