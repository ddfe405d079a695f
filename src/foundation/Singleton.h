// Managers of which there is one, made when it is first asked for:
//
//     class SpinDataManager : public Singleton<SpinDataManager> { ... };
//     SpinDataManager::Instance().Spin();
//
// Any thread may ask. When the construction throws, the caller gets the error and the next one tries again. The object
// is never destroyed, so it may be used until the very end of the program.
#pragma once

namespace game
{

template <class T> class Singleton
{
public:
    Singleton(const Singleton&) = delete;
    Singleton& operator=(const Singleton&) = delete;

    static T& Instance()
    {
        static T& instance = *new T;
        return instance;
    }

protected:
    Singleton() = default;
    ~Singleton() = default;
};

} // namespace game
