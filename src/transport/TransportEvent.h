#pragma once

#include <functional>
#include <string>

#include "base/Event.h"
#include "transport/EventArgs.h"

enum class Severity { Debug, Info, Warn, Error, Alert, Critical, Emergency };
using Logger = std::function<void(Severity, const std::string &)>;

/// An event of a FramedTcpClient or FramedTcpServer, the `Sender`. Exceptions from handlers are logged, and
/// the connection stays open.
template<class Sender, class Data>
class TransportEvent : public Event<Sender &, const Data &>
{
public:
    explicit TransportEvent(const char *name) : name(name) {}

    void Handle(Sender &sender, const Data &data) const
    {
        try {
            (*this)(sender, data);
        } catch (...) {
            if (sender.Settings.Logger)
                sender.Settings.Logger(Severity::Error,
                                       std::string("Event handler exception in ") + name + ": \n" +
                                           ExceptionEventArgs{std::current_exception()}.Message());
        }
    }

private:
    const char *name;
};
