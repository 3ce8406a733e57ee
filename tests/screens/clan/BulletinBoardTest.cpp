/*
 * Covers saving and comparing clan bulletins through the functions of the namespace
 * `BulletinBoard`. Each clan's message is first reported as changed, then saved, and must
 * afterwards be reported as unchanged. The rest pins down the saved file's name and content, and
 * the handling of files that are damaged or contain null.
 */
#include <gtest/gtest.h>

#include "engine/PersistentData.h"
#include "messages/ClanMessages.h"
#include "screens/clan/BulletinBoard.h"

using namespace BulletinBoard;

TEST(BulletinBoard, KeepsAFileOfItsOwnForEachClanWhateverItsName)
{
    // Each name is also used as the message, so reading another clan's file would show up as a
    // change.
    const std::string names[] = {"Gulls", "a/b", "a\\b", "a%2Fb", "/../../b", "a\nb"};
    for (const auto &name : names) {
        EXPECT_TRUE(HasBulletinInfoChanged(name, {.Message = name})) << name;
        SaveBulletinInfo(name, {.Message = name});
    }
    for (const auto &name : names)
        EXPECT_FALSE(HasBulletinInfoChanged(name, {.Message = name})) << name;
    // A different invitation code is enough for a change, even with the same message.
    EXPECT_TRUE(HasBulletinInfoChanged("Gulls", {.Message = "Gulls", .DiscordInvitationCode = "x"}));
    EXPECT_EQ(PersistentData::Read("saved_bulletin_info.json_a%2Fb"),
              R"({"MsgType":189,"Message":"a/b","DiscordInvitationCode":""})");

    // Cut off after the colon, this can't be parsed, so the bulletin is treated as new.
    PersistentData::Write("saved_bulletin_info.json_Gulls", R"({"Message":)");
    EXPECT_TRUE(HasBulletinInfoChanged("Gulls", {.Message = "Gulls"}));
    // Null is read as an empty message, which equals the default bulletin below.
    PersistentData::Write("saved_bulletin_info.json_Gulls", R"({"Message":null,"MsgType":189})");
    EXPECT_FALSE(HasBulletinInfoChanged("Gulls", {}));
}
