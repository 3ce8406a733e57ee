#pragma once

#include <gtest/gtest.h>

#include "base/Enum.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/ExpectedResponses.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/party/MissedRewards.h"
#include "state/player/PlayerData.h"

/// While it lives, each answer must find its request. One that does not counts for nothing: the client has
/// forgotten what it has asked for, or the server also says so by itself, and `ExpectedResponses` does not
/// know.
class AnswersFound
{
    static void Check(MessageType type, const Json &message)
    {
        bool isAnswer = false;
        for (const auto &member : MembersOf<MessageType>().All()) {
            const auto request = MessageType(member.value);
            const auto *rule = ExpectedResponses::Find(request);
            if (!rule || !rule->IsAnswer(type, message))
                continue;
            if (Requests::FindAnswered(request))
                return;
            isAnswer |= !rule->Is(ExpectedResponses::Unsolicited);
        }
        EXPECT_FALSE(isAnswer && !IsRepeated(type))
            << "Nothing on its way is answered by " << WriteJson(message);
    }

    /// After a lost connection the server sends again what the player has won.
    static bool IsRepeated(MessageType type)
    {
        using enum MessageType;
        return MissedRewards::Instance().IsIdleSinceLogin() &&
               (type == ReceiveChestLootMessage || type == ReceiveMultipleChestLootMessage ||
                type == ClaimedQuestRewardMessage);
    }

    /// Whoever would take something off has to know what may move it meanwhile: another request names it, or
    /// says that it may change anything. Only arrows go by themselves.
    static void CheckGear(const Item &item)
    {
        const auto id = "ItemId\":" + std::to_string(item.ItemId);
        bool isKnown = Requests::MayChangeGear() || item.EquipmentSlot == EquipmentSlot::Ammunition;
        std::string answered = "nothing";
        for (const auto &member : MembersOf<MessageType>().All())
            if (const auto *request = Requests::FindAnswered(MessageType(member.value))) {
                answered = WriteJson(*request);
                isKnown |=
                    ExpectedResponses::Find(MessageType(member.value))->Is(ExpectedResponses::AffectsGear) ||
                    member.value == int(EquipItemMessage::Type) || answered.find(id + ',') != answered.npos ||
                    answered.find(id + '}') != answered.npos;
            }
        EXPECT_TRUE(isKnown || !PlayerData::LoginDataInitialized)
            << item.Name << " is taken off by an answer to " << answered;
    }

    Subscription messages = NetworkEvents::OnNetworkMessageReceived.Subscribe(Check);
    Subscription gear = PlayerEquipment::OnUnequipItem.Subscribe(CheckGear);
};
