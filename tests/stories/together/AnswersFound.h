#pragma once

#include <gtest/gtest.h>

#include "base/Enum.h"
#include "messages/MessageType.h"
#include "session/NetworkEvents.h"
#include "session/RequestAnswers.h"
#include "session/Requests.h"

/// While it lives, each answer must find its request. One that does not counts for nothing: the client has
/// forgotten what it has asked for, or the server also says so by itself, and `RequestAnswers` does not know.
class AnswersFound
{
    static void Check(MessageType type, const Json &message)
    {
        bool isAnswer = false;
        for (const auto &member : MembersOf<MessageType>().All()) {
            const auto request = MessageType(member.value);
            const auto *rule = RequestAnswers::Find(request, JsonObject());
            if (!rule || rule->Told == RequestAnswers::Told::Unasked || !rule->IsAnswer(type, message))
                continue;
            if (Requests::FindAnswered(request))
                return;
            isAnswer = true;
        }
        EXPECT_FALSE(isAnswer) << "Nothing on its way is answered by " << WriteJson(message);
    }

    Subscription messages = NetworkEvents::OnNetworkMessageReceived.Subscribe(Check);
};
