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
std::unordered_map<MessageType, std::function<void(const Json &)>> handlers;

/// Returns true for responses that need no handler, because the server sends their effect in a separate
/// message.
bool IsIgnored(MessageType type)
{
    return type == MessageType::StartTaskMessage || type == MessageType::PlayerUpgradedItemMessage;
}

bool RunHandler(MessageType type, const Json &message)
{
    NetworkEvents::OnNetworkMessageReceived(type, message);
    if (const auto handler = handlers.find(type); handler != handlers.end()) {
        handler->second(message);
        return true;
    }
    if (IsIgnored(type))
        return true;
    // A missing handler belongs in the `...Handlers.cpp` file of its feature.
    Log::Warning("Received message '" + EnumName(type) +
                 "' couldn't be tied to an object. Make sure it's added in this switch statement.");
    return false;
}
} // namespace

void MessageHandlers::Add(MessageType type, std::function<void(const Json &)> handler)
{
    if (!handlers.emplace(type, std::move(handler)).second)
        throw std::logic_error("There are two handlers for " + EnumName(type));
}

void MessageHandlers::AddResponseHandler(MessageType type, std::function<void(const Json &)> handler)
{
    Add(type, [handler = std::move(handler)](const Json &message) {
        if (!Requests::IsPlayerWaiting())
            Popups::HideLoading();
        handler(message);
    });
}

bool MessageHandlers::Run(MessageType type, const Json &message)
{
    bool hasRun = false;
    const auto runAndLogErrors = [](const auto &work) {
        try {
            work();
        } catch (const std::exception &error) {
            Log::Error(std::string("Error while parsing received network message: ") + error.what());
        }
    };
    runAndLogErrors([&] {
        Requests::BeforeHandler(type, message);
        hasRun = RunHandler(type, message);
    });
    runAndLogErrors([] { OnHandlerFinished(); });
    runAndLogErrors(Requests::AfterHandler);
    return hasRun;
}

void MessageHandlers::Clear()
{
    handlers.clear();
    Requests::Clear();
}
