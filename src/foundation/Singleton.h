// Managers of which there is one, made when it is first asked for:
//
//     class SpinDataManager : public Singleton<SpinDataManager> { ... };
//     SpinDataManager::Instance().StartSpin();
//
// Any thread may ask. When the construction throws, the caller gets the error and the next one tries again. The object
// stays until the very end of the program; only tests and simulated players renew all of them, to begin a new game.
// What has nothing of the game in it outlives that: Singleton<CsvConfigManager, outlivesGames>.
#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>

namespace game
{

namespace Singletons
{

// Held while one is made, which may need others.
std::recursive_mutex& Lock();
void Add(void (*end)(), void (*make)());

// Ends all, the youngest first, and makes them anew at their old places. Between the two there is no game.
void Renew(const std::function<void()>& between = {});

} // namespace Singletons

inline constexpr bool outlivesGames = true;

template <class T, bool isLasting = false> class Singleton
{
public:
    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

    static T& Instance()
    {
        static std::atomic<T*> instance = nullptr;
        if (auto* made = instance.load(std::memory_order_acquire))
            return *made;
        alignas(T) static std::byte place[sizeof(T)];
        const std::scoped_lock hold(Singletons::Lock());
        if (!instance)
        {
            instance = new (place) T;
            if (!isLasting)
                Singletons::Add([] { std::destroy_at(instance.exchange(nullptr)); }, [] { Instance(); });
        }
        return *instance;
    }

protected:
    Singleton() = default;
    ~Singleton() = default;
};

} // namespace game
