#include "transport/FramedTcpClientEvents.h"
#include "transport/FramedTcpServerEvents.h"

namespace
{
/// Calls the callback. Returns an empty value if the callback is not set or throws an exception.
template<class Callback, class... Args>
auto CallOrDefault(const Callback &callback, const Args &...args) -> decltype(callback(args...))
{
    try {
        if (callback)
            return callback(args...);
    } catch (...) {
    }
    return {};
}
} // namespace

std::string FramedTcpClientCallbacks::HandleAuthenticationRequested() const
{
    return CallOrDefault(AuthenticationRequested);
}

std::optional<SyncResponse>
FramedTcpClientCallbacks::HandleSyncRequestReceived(const SyncRequest &request) const
{
    return CallOrDefault(SyncRequestReceived, request);
}

std::optional<SyncResponse>
FramedTcpServerCallbacks::HandleSyncRequestReceived(const SyncRequest &request) const
{
    return CallOrDefault(SyncRequestReceived, request);
}
