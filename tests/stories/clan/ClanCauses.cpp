/*
 * Brings the clan page and its popups into the states in which the UI types named at the head of
 * each block appear. A block signs in with or without a clan, prepares data on the server, opens
 * the view and, where needed, waits for answers. The order matters: data that the view loads has
 * to exist before it opens.
 */
#include "data/clan/GuildNames.h"
#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "screens/clan/ClanDeletionPopup.h"
#include "screens/clan/GuildRequests.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/stories/Cause.h"
#include "tests/stories/clan/ClanStory.h"

CAUSE(ClanStory, NoClanPanel, ClanRecruitmentEntry, TopClanEntry)
{
    PlayWithoutAClan();
}

CAUSE(ClanStory, ClanPanel, GuildMemberEntry, GuildSkill)
{
    PlayInAClan();
}

CAUSE(ClanStory, ClanManagementPanel, GuildManagementUI, GuildApplicationInstance)
{
    // The applications are on the management page, which Ann reaches here as a deputy.
    PlayInAClan("deputy");
    // One application has no text and the other has the longest one, so both extremes are on
    // display.
    Runa().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers"});
    std::string words = "I fish every evening and bring plenty of planks. My sister sails with you already, "
                        "and says that you could do with somebody who knows the northern banks and mends "
                        "nets. May I come along on Sunday?";
    // Fills the text with exclamation marks up to the permitted length, or cuts it there.
    words.resize(GuildNames::MaxApplicationLength, '!');
    Eskil().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers", .Message = words});
    Settle();
    Page().EnterClanPage(LastTab());
}

CAUSE(ClanStory, ClanInvitationsPopup, ClanInvitationEntry)
{
    Play(ann);
    server->Console.Run("clan-invite Signe Ann");
    server->Console.Run("clan-invite Kelda Ann");
    Open(Content::Guild);
    // The invitations come from the web interface, so they are awaited before the popup opens.
    AwaitWeb();
    Click(Page().noClan.invitations);
}

CAUSE(ClanStory, ApplyToClanPopup)
{
    Play(ann);
    Popups::Open<ApplyToClanPopup>("Lanternkeepers");
}

CAUSE(ClanStory, ClanSearchPopup)
{
    PlayWithoutAClan();
    Click(Page().noClan.recruitmentCentre);
    AwaitWeb();
}

CAUSE(ClanStory, ClanRecruitmentResultPopup, ClanRecruitmentUpgradeEntry, GuildMemberSkillEntry, TextRow)
{
    PlayWithoutAClan();
    GuildRequests::FindClan("lanternkeepers");
    AwaitWeb();
}

CAUSE(ClanStory, GuildMemberPopup, RemotePlayerPanel)
{
    // Puts the equipment on before the sign-in, so that the profile has items to show.
    auto &brannoc = *server->Players.Find("Brannoc");
    for (const int itemId : {SampleItems::Spear, SampleItems::EnchantedRing})
        brannoc.Equipment.PutOn(ItemDatabase::GetItem(itemId));
    PlayInAClan("deputy");
    OpenProfile("Brannoc");
}

CAUSE(ClanStory, GuildLogsPopup, GuildLogPlayerEntry)
{
    PlayInAClan("deputy");
    server->Console.Run("clan-deposit Signe gold 2500");
    Page().EnterClanPage(LastTab());
    Click(Page().management.viewLogs);
    AwaitWeb();
}

CAUSE(ClanStory, ClanBulletinPopup)
{
    auto &clan = *server->Clans.Find("Lanternkeepers");
    // Adds whole sentences until there are at least 500 characters. The cut afterwards makes it
    // exactly 500.
    while (clan.BulletinMessage.size() < 500)
        clan.BulletinMessage += " Whoever goes out to sea tells a keeper, and takes a lamp along.";
    clan.BulletinMessage.resize(500);
    clan.BulletinInvitationCode = "lanternkeepers-12345";
    PlayInAClan();
    Click(Page().clan.bulletinBoard);
    Settle();
}

CAUSE(ClanStory, ClanDeletionPopup)
{
    PlayInAClan("leader");
    // For a leader, leaving means deleting the clan, so the confirmation leads to the popup for
    // that.
    GuildRequests::Leave();
    Confirm();
    Settle();
}
