#pragma once

#include "base/Singleton.h"
#include "base/Subscriptions.h"

/// Base class for parts of the state that exist once per game scene: `class X : public SceneSingleton<X>`.
/// Server messages can arrive before the game scene exists and after it is destroyed.
template<class Part>
class SceneSingleton : public Singleton<Part>
{
protected:
    /// Calls the handler for each event until this object is destroyed. The handler may omit the event's
    /// arguments.
    template<class... Args, class Handler>
    void Subscribe(Event<Args...> &event, Handler handler)
    {
        subscriptions.Subscribe(event, std::move(handler));
    }

private:
    Subscriptions subscriptions;
};
