#pragma once

#include "base/Singleton.h"
#include "base/Subscriptions.h"

/// Base class for objects that exist once per game scene: `class X : public SceneSingleton<X>`. Check
/// `Exists()` in code that can run before the game scene is loaded or after it is destroyed.
template<class Derived>
class SceneSingleton : public Singleton<Derived>
{
protected:
    /// Subscribes to the event until this object is destroyed. `handler` may omit the event's arguments.
    template<class... Args, class Handler>
    void Subscribe(Event<Args...> &event, Handler handler)
    {
        subscriptions.Subscribe(event, std::move(handler));
    }

private:
    Subscriptions subscriptions;
};
