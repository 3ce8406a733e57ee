#include "state/inventory/WearRequests.h"

#include "engine/Clock.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkEvents.h"
#include "state/player/Constants.h"

WearRequests::WearRequests()
{
    Follow(NetworkEvents::OnNetworkMessageReceived, std::bind_front(&WearRequests::OnMessage, this));
}

bool WearRequests::MayEquip(int itemId) const
{
    return !IsAwaited([&](const Request &request) {
        return request.putsOn && (request.itemId == itemId || request.itemId == AnyItem);
    });
}

bool WearRequests::MayUnequip(int itemId) const
{
    return !IsAwaited([&](const Request &request) { return request.putsOn || request.itemId == itemId; });
}

bool WearRequests::IsEmpty() const
{
    return !IsAwaited([](const Request &) { return true; });
}

void WearRequests::Add(const EquipItemMessage &request)
{
    Add(true, request.ItemId);
}

void WearRequests::Add(const UnequipItemMessage &request)
{
    Add(false, request.ItemId);
}

void WearRequests::Add(const FastEquipLoadoutMessage &)
{
    Add(true, AnyItem);
}

void WearRequests::AddTaskStart()
{
    Add(true, AnyItem);
}

void WearRequests::Add(bool putsOn, int itemId)
{
    std::erase_if(unanswered, [](const Request &request) { return request.awaitedUntil <= Clock::Now(); });
    unanswered.push_back({putsOn, itemId, Clock::Now() + Constants::LongestWaitForAnAnswer});
}

bool WearRequests::IsAwaited(const std::function<bool(const Request &)> &fits) const
{
    return std::ranges::any_of(unanswered, [&](const Request &request) {
        return Clock::Now() < request.awaitedUntil && fits(request);
    });
}

void WearRequests::OnMessage(MessageType type, const Json &json)
{
    if (unanswered.empty())
        return;
    if (type == MessageType::EquipItemMessage)
        OnConfirmed(true, FromJson<EquipItemMessage>(json).ItemId);
    else if (type == MessageType::UnequipItemMessage)
        OnConfirmed(false, FromJson<UnequipItemMessage>(json).ItemId);
    else if (type == MessageType::LoadoutEquippedMessage || type == MessageType::TaskStartedMessage)
        OnConfirmed(true, AnyItem);
    else if (type == MessageType::ErrorMessage ||
             type == MessageType::LoadoutItemsNoLongerOwnedMessage) // a refusal does not say of what
        unanswered.pop_front();
}

void WearRequests::OnConfirmed(bool putsOn, int itemId)
{
    const auto confirmed = std::ranges::find_if(unanswered, [&](const Request &request) {
        return request.putsOn == putsOn && request.itemId == itemId;
    });
    if (confirmed != unanswered.end())
        unanswered.erase(unanswered.begin(), confirmed + 1); // the server has passed over those before it
}
