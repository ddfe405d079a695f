// Managers of which there is one and which live in the scene, because they need frames or routines:
//
//     class ThirdManager : public MonoSingleton<ThirdManager>
//     {
//     public:
//         static constexpr std::string_view objectName = "ThirdManager";
//
// The first active one is taken; when there is none, it is made on the node of that name and survives scene loads. For
// the main thread.
#pragma once

#include <string_view>

#include "engine/core/World.h"

namespace game
{

template <class T> class MonoSingleton : public engine::Component
{
public:
    static T& Instance()
    {
        static engine::Ref<T> instance;
        if (!instance || instance->IsDestroyed())
            instance = FindOrMake();
        return *instance;
    }

private:
    static T& FindOrMake()
    {
        auto& world = engine::World::Instance();
        const auto all = world.Root().AllInChildren<T>();
        if (all.size() > 1)
            engine::LogError("MonoSingleton is more than one,please check");
        if (!all.empty())
            return *all.front();

        auto* node = world.Find(T::objectName);
        if (!node)
            node = &world.Root().AddChild(T::objectName);
        else if (node->Parent() != &world.Root())
            node->SetParent(world.Root(), true); // only top-level nodes survive
        world.SurviveSceneLoads(*node);
        return node->template Add<T>();
    }
};

} // namespace game
