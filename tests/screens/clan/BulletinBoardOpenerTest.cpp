/*
 * Tests how the last seen bulletin of each clan is saved and compared with a new one.
 * `SaveBulletinInfo` writes a file whose name is derived from the clan's name, and
 * `HasBulletinInfoChanged` compares that file with the given message. The test also writes broken
 * and unusual files directly through `PersistentData`.
 */
#include <gtest/gtest.h>

#include "engine/PersistentData.h"
#include "messages/ClanMessages.h"
#include "screens/clan/BulletinBoardOpener.h"

using Board = BulletinBoardOpener;

TEST(BulletinBoardOpener, SavesOneFilePerClanForAnyName)
{
    // The names hold path separators, a line break and text that looks already escaped. `a/b` is
    // saved as `a%2Fb`, so the clan really called `a%2Fb` needs another file.
    const std::string names[] = {"Gulls", "a/b", "a\\b", "a%2Fb", "/../../b", "a\nb"};
    for (const auto &name : names) {
        EXPECT_TRUE(Board::HasBulletinInfoChanged(name, {.Message = name})) << name;
        Board::SaveBulletinInfo(name, {.Message = name});
    }
    // Runs after all files are saved: if two names shared a file, the later message would have
    // replaced the earlier one.
    for (const auto &name : names)
        EXPECT_FALSE(Board::HasBulletinInfoChanged(name, {.Message = name})) << name;
    EXPECT_TRUE(Board::HasBulletinInfoChanged("Gulls", {.Message = "Gulls", .DiscordInvitationCode = "x"}));
    EXPECT_EQ(PersistentData::Read("saved_bulletin_info.json_a%2Fb"),
              R"({"MsgType":189,"Message":"a/b","DiscordInvitationCode":""})");

    // A file with incomplete JSON counts as changed instead of causing an error.
    PersistentData::Write("saved_bulletin_info.json_Gulls", R"({"Message":)");
    EXPECT_TRUE(Board::HasBulletinInfoChanged("Gulls", {.Message = "Gulls"}));
    // A null text equals the default empty one, and `MsgType` needn't come first.
    PersistentData::Write("saved_bulletin_info.json_Gulls", R"({"Message":null,"MsgType":189})");
    EXPECT_FALSE(Board::HasBulletinInfoChanged("Gulls", {}));
}
