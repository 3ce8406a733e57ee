#pragma once

#include <stdexcept>

#include "base/Subscriptions.h"

/// A part of the state of which the game scene holds the only one: `class X : public SceneSingleton<X>`.
template<class Part>
class SceneSingleton
{
public:
    SceneSingleton(const SceneSingleton &) = delete;

    /// Throws when there is none: messages arrive before the game scene exists and after it is gone.
    static Part &Instance()
    {
        if (!instance)
            throw std::logic_error("The player is not in the game");
        return static_cast<Part &>(*instance);
    }
    static bool Exists() { return instance != nullptr; }

protected:
    SceneSingleton()
    {
        if (instance)
            throw std::logic_error("A part of the player's state was made twice");
        instance = this;
    }
    ~SceneSingleton() { instance = nullptr; }

    /// Calls the handler for as long as this part lives. It may leave out the event's arguments.
    template<class... Args, class Handler>
    void Follow(Event<Args...> &event, Handler handler)
    {
        followed.Follow(event, std::move(handler));
    }

private:
    static inline SceneSingleton *instance = nullptr;
    Subscriptions followed;
};
