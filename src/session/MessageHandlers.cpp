#include "session/MessageHandlers.h"

#include <stdexcept>
#include <unordered_map>

#include "base/Enum.h"
#include "base/Log.h"
#include "messages/MessageType.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "ui/popups/Popups.h"

namespace
{
std::unordered_map<MessageType, std::function<void(const Json &)>> rows;

/// Returns true for responses that need no handler, because the server sends their effect in a separate
/// message.
bool IsIgnored(MessageType type)
{
    return type == MessageType::StartTaskMessage || type == MessageType::PlayerUpgradedItemMessage;
}

bool RunRow(MessageType type, const Json &message)
{
    NetworkEvents::OnNetworkMessageReceived(type, message);
    if (const auto handler = rows.find(type); handler != rows.end()) {
        handler->second(message);
        return true;
    }
    if (IsIgnored(type))
        return true;
    Log::Warning("Received message '" + EnumName(type) +
                 "' couldn't be tied to an object. Make sure it's added in this switch statement.");
    return false;
}
} // namespace

void MessageHandlers::Add(MessageType type, std::function<void(const Json &)> handler)
{
    if (!rows.emplace(type, std::move(handler)).second)
        throw std::logic_error("There are two rows for " + EnumName(type));
}

void MessageHandlers::AddResponse(MessageType type, std::function<void(const Json &)> handler)
{
    Add(type, [handler = std::move(handler)](const Json &message) {
        if (!Requests::AreWaitedFor())
            Popups::HideLoading();
        handler(message);
    });
}

bool MessageHandlers::Run(MessageType type, const Json &message)
{
    bool hasRun = false;
    const auto attempt = [](const auto &work) {
        try {
            work();
        } catch (const std::exception &error) {
            Log::Error(std::string("Error while parsing received network message: ") + error.what());
        }
    };
    attempt([&] {
        Requests::Take(type, message);
        hasRun = RunRow(type, message);
    });
    attempt([] { OnEnd(); });
    attempt(Requests::Finish);
    return hasRun;
}

void MessageHandlers::Clear()
{
    rows.clear();
    Requests::Clear();
}
