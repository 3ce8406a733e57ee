/*
 * Checks the JSON form of messages in both directions. Messages built as structs are serialized
 * and compared as exact text, so member order and number format count too. Parsed JSON goes the
 * other way, first through the lookup of the message number alone, then through whole messages
 * whose nested records carry a member that their struct lacks.
 */
#include <gtest/gtest.h>

#include "base/Record.h"
#include "messages/AccountMessages.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"

// The message number is written even when nothing else is. A zero `TaskId` or a false `ForceLogIn`
// disappears, but an empty list stays as `[]`. An optional string is left out only when unset, so
// `Message` set to "" is still written. `ConfigVersion` is a float, hence `312.0`.
TEST(NetworkMessage, RequestsOmitDefaultValues)
{
    const struct {
        std::string text;
        const char *expected;
    } cases[] = {
        {ToJson(SessionTicketMessage{
             .SessionTicket = "a", .UniqueDeviceId = "b", .ClientVersion = "1.93", .ConfigVersion = 312}),
         R"({"MsgType":2,"SessionTicket":"a","UniqueDeviceId":"b","ClientVersion":"1.93","ConfigVersion":312.0})"},
        {ToJson(StartTaskMessage{.TaskType = int(TaskType::Mining)}), R"({"MsgType":3,"TaskType":3})"},
        {ToJson(SendItemToGuildMessage{.ItemId = 19, .ItemAmount = 500}),
         R"({"MsgType":61,"ItemId":19,"ItemAmount":500})"},
        {ToJson(AddItemToPlayerShopMessage{.ListedItem = {.ItemId = 5, .Price = 10}}),
         R"({"MsgType":89,"ListedItem":{"ItemId":5,"Price":10}})"},
        {ToJson(AutoSortItemsMessage()), R"({"MsgType":221,"OrderedCategories":[]})"},
        {ToJson(SetTaskLoadoutMessage{.TaskType = TaskType::Mining, .LoadoutIndex = -1}),
         R"({"MsgType":207,"TaskType":3,"LoadoutIndex":-1})"},
        {ToJson(RequestQuestsMessage()), R"({"MsgType":275})"},
        {ToJson(SendGuildApplicationMessage{.GuildName = "a", .Message = ""}),
         R"({"MsgType":33,"GuildName":"a","Message":""})"},
        {ToJson(SendGuildApplicationMessage{.GuildName = "a"}), R"({"MsgType":33,"GuildName":"a"})"},
    };
    for (const auto &[text, expected] : cases)
        EXPECT_EQ(text, expected);
}

TEST(NetworkMessage, ReadsTheTypeFromNumbersAndStrings)
{
    const struct {
        const char *json;
        // Empty means that `MsgType` is present but does not give an int: 5.5 has a fraction, "5x"
        // has trailing text and 3000000000 exceeds 32 bits.
        std::optional<int> kind;
    } cases[] = {
        {R"({"MsgType":5})", 5},        {R"({"MsgType":"5"})", 5},         {R"({"MsgType":5.0})", 5},
        {R"({"MsgType":-1})", -1},      {R"({"MsgType":5.5})", {}},        {R"({"MsgType":"5x"})", {}},
        {R"({"MsgType":""})", {}},      {R"({"MsgType":null})", {}},       {R"({"MsgType":true})", {}},
        {R"({"MsgType":{"a":1}})", {}}, {R"({"MsgType":3000000000})", {}},
    };
    for (const auto &[json, kind] : cases)
        EXPECT_EQ(MessageCodec::ReadMessageNumber(ParseJson(json)), kind) << json;
    // A missing member or a root that is not an object throws instead of giving an empty result.
    EXPECT_THROW(MessageCodec::ReadMessageNumber(ParseJson(R"({"Error":5})")), JsonError);
    EXPECT_THROW(MessageCodec::ReadMessageNumber(ParseJson("[5]")), JsonError);
}

TEST(NetworkMessage, SkipsUnknownMembersThatTheGameDataWouldReject)
{
    // `Quality` is the member that `ItemIdWithCost` does not know.
    const auto line = ParseJson(R"({"Item":3,"Quality":1,"Amount":5})");
    // One object serves all three messages, so each also meets top-level members that belong to
    // the others.
    const Json json = JsonObject{{"ItemsToRemove", JsonArray{line, line}},
                                 {"Rewards", JsonObject{{"Ada", line}}},
                                 {"ReceivedLoot", JsonObject{{"Ada", line}}}};
    EXPECT_EQ(FromJson<RaidAddAndRemoveItemFromVaultMessage>(json).ItemsToRemove.at(1).Amount, 5);
    EXPECT_EQ(FromJson<RaidEndRunMessage>(json).Rewards.At("Ada").Amount, 5);
    EXPECT_EQ(FromJson<CombatClanLootEventPlayersDealtDamageMessage>(json).ReceivedLoot.At("Ada").Amount, 5);

    // Fails inside a nested record, so the strict read below shows that tolerance for unknown
    // members ends even when an exception cuts a message short.
    EXPECT_THROW(FromJson<RaidEndRunMessage>(ParseJson(R"({"Rewards":{"Ada":{"Item":"x"}}})")), JsonError);
    EXPECT_THROW(ReadRecord<ItemIdWithCost>(line), JsonError) << "also after a message that failed";
}
