#pragma once

#include "base/Event.h"

/// Fits a handler to an event with these arguments. It takes all of them, or none if they do not matter to
/// it.
template<class... Args, class Handler>
std::function<void(Args...)> HandlerFor(const Event<Args...> &, Handler handler)
{
    if constexpr (std::is_invocable_v<Handler &, Args...>)
        return handler;
    else
        return [handler = std::move(handler)](Args...) mutable { handler(); };
}

/// The events that one owner follows. No handler is called after it is gone.
class Subscriptions
{
public:
    /// The handler may leave out the event's arguments.
    template<class... Args, class Handler>
    void Subscribe(Event<Args...> &event, Handler handler)
    {
        all.push_back(event.Subscribe(HandlerFor(event, std::move(handler))));
    }
    void Clear() { all.clear(); }

private:
    std::vector<Subscription> all;
};
