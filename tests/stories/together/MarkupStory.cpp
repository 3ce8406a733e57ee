#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/stories/together/ActivityStory.h"

/// Names and messages of other players appear in dozens of places. All of them must show markup as plain
/// text.
TEST_F(ActivityStory, TextsOfOtherPlayersAreNeverInterpretedAsMarkup)
{
    auto &mallory = server->Players.Add(NameWithMarkup);
    for (const auto &[skill, experience] : mallory.Experiences)
        mallory.SetLevel(skill, 99);
    mallory.Shop = {{.ItemId = SampleItems::Ore, .Amount = 3, .Price = 4}};
    auto &malloryClan = server->Clans.Add(NameWithMarkup + " & Co", mallory);
    malloryClan.Guild.SetClanInfo(true, ClanCategory::Competitive, NameWithMarkup, 0);
    auto &member = server->Players.Add(NameWithMarkup + '2');
    auto &playerClan = *server->Clans.Find("Lanternkeepers");
    server->Clans.AddMember(playerClan, member, GuildRank::deputy);
    playerClan.BulletinMessage = NameWithMarkup;
    playerClan.AddLogEntry(member.Username, member.Username + " was here");
    Ann().ReceivedItems.Add(SampleItems::Ore, 5, NameWithMarkup);

    Window();
    Play(Ann());
    for (const auto *verb : {"say Signe general ", "say Signe clan_private ", "whisper Signe Ann "})
        server->Console.Run(verb + NameWithMarkup);
    server->GameServer.Notify(
        Ann(), ReceiveGuildInviteMessage{.PlayerInviting = NameWithMarkup, .GuildName = NameWithMarkup});
    server->GameServer.Notify(Ann(), ReceiveCombatTeamInvitationMessage{.FromUsername = NameWithMarkup});
    server->GameServer.Notify(Ann(), InvitePlayerToRaidsMessage{.Username = NameWithMarkup,
                                                                .RaidType = RaidType::ReckoningOfTheGods});
    int visibleNames = 0;
    VisitEveryScreen([&](const std::string &screenName) {
        SCOPED_TRACE(screenName);
        ExpectMarkupAsPlainText();
        visibleNames += Sees(QString::fromStdString(NameWithMarkup));
    });
    EXPECT_GE(visibleNames, 3) << "the texts were not shown";
}
