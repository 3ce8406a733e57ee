#pragma once

#include <gtest/gtest.h>

#include "base/Enum.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/ExpectedResponses.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/player/PlayerData.h"

/// As long as this object exists, fails the test for each response that matches no pending request. Such a
/// response has no effect. Either the client dropped the request too early, or the server also sends this
/// message unsolicited and `ExpectedResponses` does not list it.
class ResponseCheck
{
    static void Check(MessageType type, const Json &message)
    {
        bool isResponse = false;
        for (const auto &member : MembersOf<MessageType>().All()) {
            const auto request = MessageType(member.value);
            const auto *rule = ExpectedResponses::Find(request);
            if (!rule || !rule->IsResponse(type, message))
                continue;
            if (Requests::FindAnswered(request))
                return;
            isResponse |= !rule->Is(ExpectedResponses::AlsoUnsolicited);
        }
        EXPECT_FALSE(isResponse) << "No pending request matches the response " << WriteJson(message);
    }

    /// Fails if an item is unequipped although no pending request can be the cause. Ignores arrows, because
    /// fights use them up.
    static void CheckEquipment(const Item &item)
    {
        const auto id = "ItemId\":" + std::to_string(item.ItemId);
        bool isKnown = Requests::MayChangeEquipment() || item.EquipmentSlot == EquipmentSlot::Ammunition;
        std::string answeredRequest = "nothing";
        for (const auto &member : MembersOf<MessageType>().All())
            if (const auto *request = Requests::FindAnswered(MessageType(member.value))) {
                answeredRequest = WriteJson(*request);
                isKnown |= ExpectedResponses::Find(MessageType(member.value))
                               ->Is(ExpectedResponses::AffectsEquipment) ||
                           member.value == int(EquipItemMessage::Type) ||
                           answeredRequest.find(id + ',') != answeredRequest.npos ||
                           answeredRequest.find(id + '}') != answeredRequest.npos;
            }
        EXPECT_TRUE(isKnown || !PlayerData::LoginDataInitialized)
            << item.Name << " was unequipped by the response to " << answeredRequest;
    }

    Subscription messages = NetworkEvents::OnNetworkMessageReceived.Subscribe(Check);
    Subscription equipmentSubscription = PlayerEquipment::OnUnequipItem.Subscribe(CheckEquipment);
};
