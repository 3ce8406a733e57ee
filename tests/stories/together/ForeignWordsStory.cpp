/*
 * Puts one markup string into player names, clan texts, chat and invitations that reach Ann, then
 * visits the screens and checks at each place that it shows as plain text. The server's state is
 * prepared before she signs in; chat and invitations follow once she plays.
 */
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
    auto &mallory = server->Players.Add(Intruder);
    for (const auto &[skill, experience] : mallory.Experiences)
        mallory.SetLevel(skill, 99);
    mallory.Shop = {{.ItemId = SampleItems::Ore, .Amount = 3, .Price = 4}};
    // The suffix adds an ampersand, which is special in markup too.
    auto &theirs = server->Clans.Add(Intruder + " & Co", mallory);
    theirs.Guild.SetClanInfo(true, ClanCategory::Competitive, Intruder, 0);
    auto &member = server->Players.Add(Intruder + '2');
    auto &ours = *server->Clans.Find("Lanternkeepers");
    server->Clans.AddMember(ours, member, GuildRank::deputy);
    ours.BulletinMessage = Intruder;
    ours.AddLogEntry(member.Username, member.Username + " was here");
    Ann().ReceivedItems.Add(SampleItems::Ore, 5, Intruder);

    Window();
    Play(Ann());
    // Each verb ends with a space, so the markup follows directly as the message text.
    for (const auto *verb : {"say Signe general ", "say Signe clan_private ", "whisper Signe Ann "})
        server->Console.Run(verb + Intruder);
    server->GameServer.Notify(Ann(),
                              ReceiveGuildInviteMessage{.PlayerInviting = Intruder, .GuildName = Intruder});
    server->GameServer.Notify(Ann(), ReceiveCombatTeamInvitationMessage{.FromUsername = Intruder});
    server->GameServer.Notify(
        Ann(), InvitePlayerToRaidsMessage{.Username = Intruder, .RaidType = RaidType::ReckoningOfTheGods});
    // Adds up over all places, because a single place need not show the text.
    int sightings = 0;
    LookEverywhere([&](const std::string &where) {
        // Names the place in a failure, since the same checks run for each one.
        SCOPED_TRACE(where);
        ExpectOwnLook();
        sightings += Sees(QString::fromStdString(Intruder));
    });
    EXPECT_GE(sightings, 3) << "else there was nothing to see";
}
