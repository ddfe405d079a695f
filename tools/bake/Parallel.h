// Work on all cores.
#pragma once

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

namespace bake
{

// Calls work(0) … work(count - 1), in any order; throws the first exception on when all threads have stopped.
template <class Work> void Parallel(std::size_t count, const Work& work)
{
    std::atomic<std::size_t> next = 0;
    std::exception_ptr failure;
    std::mutex guard;
    const auto run = [&]
    {
        try
        {
            for (auto i = next++; i < count; i = next++)
                work(i);
        }
        catch (...)
        {
            next = count;
            const std::lock_guard lock(guard);
            if (!failure)
                failure = std::current_exception();
        }
    };
    {
        std::vector<std::jthread> threads(std::thread::hardware_concurrency());
        for (auto& thread : threads)
            thread = std::jthread(run);
    }
    if (failure)
        std::rethrow_exception(failure);
}

} // namespace bake
