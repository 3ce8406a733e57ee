#include "session/MessageRows.h"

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

/// Answers to requests whose effect comes with a message of its own.
bool IsIgnored(MessageType type)
{
    return type == MessageType::StartTaskMessage || type == MessageType::PlayerUpgradedItemMessage;
}

bool RunRow(MessageType type, const Json &message)
{
    NetworkEvents::OnNetworkMessageReceived(type, message);
    if (const auto row = rows.find(type); row != rows.end()) {
        row->second(message);
        return true;
    }
    if (IsIgnored(type))
        return true;
    Log::Warning("Received message '" + EnumName(type) +
                 "' couldn't be tied to an object. Make sure it's added in this switch statement.");
    return false;
}
} // namespace

void MessageRows::Add(MessageType type, std::function<void(const Json &)> row)
{
    if (!rows.emplace(type, std::move(row)).second)
        throw std::logic_error("There are two rows for " + EnumName(type));
}

void MessageRows::AddAnswer(MessageType type, std::function<void(const Json &)> row)
{
    Add(type, [row = std::move(row)](const Json &message) {
        if (!Requests::AreWaitedFor())
            Popups::HideLoading();
        row(message);
    });
}

bool MessageRows::Run(MessageType type, const Json &message)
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

void MessageRows::Clear()
{
    rows.clear();
    Requests::Clear();
}
