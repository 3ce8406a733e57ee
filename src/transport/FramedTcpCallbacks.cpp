#include "transport/FramedTcpClientEvents.h"
#include "transport/FramedTcpServerEvents.h"

namespace
{
/// A callback that is missing or fails gives the same as one without an answer.
template<class Callback, class... Args>
auto Ask(const Callback &callback, const Args &...args) -> decltype(callback(args...))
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
    return Ask(AuthenticationRequested);
}

std::optional<SyncResponse>
FramedTcpClientCallbacks::HandleSyncRequestReceived(const SyncRequest &request) const
{
    return Ask(SyncRequestReceived, request);
}

std::optional<SyncResponse>
FramedTcpServerCallbacks::HandleSyncRequestReceived(const SyncRequest &request) const
{
    return Ask(SyncRequestReceived, request);
}
