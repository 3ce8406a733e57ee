#pragma once

#include "base/Singleton.h"
#include "base/Subscriptions.h"

/// A part of the state of which the game scene holds the only one: `class X : public SceneSingleton<X>`.
/// Messages arrive before the game scene exists and after it is gone.
template<class Part>
class SceneSingleton : public Singleton<Part>
{
protected:
    /// Calls the handler for as long as this part lives. It may leave out the event's arguments.
    template<class... Args, class Handler>
    void Subscribe(Event<Args...> &event, Handler handler)
    {
        followed.Subscribe(event, std::move(handler));
    }

private:
    Subscriptions followed;
};
