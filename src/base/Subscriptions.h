#pragma once

#include "base/Event.h"

/// Adapts a handler to the event's signature. The handler takes either all of the event's arguments or none.
template<class... Args, class Handler>
std::function<void(Args...)> HandlerFor(const Event<Args...> &, Handler handler)
{
    if constexpr (std::is_invocable_v<Handler &, Args...>)
        return handler;
    else
        return [handler = std::move(handler)](Args...) mutable { handler(); };
}

/// A set of event subscriptions. Destroying it unsubscribes all handlers.
class Subscriptions
{
public:
    /// Subscribes a handler that takes either all of the event's arguments or none.
    template<class... Args, class Handler>
    void Subscribe(Event<Args...> &event, Handler handler)
    {
        all.push_back(event.Subscribe(HandlerFor(event, std::move(handler))));
    }
    void Clear() { all.clear(); }

private:
    std::vector<Subscription> all;
};
