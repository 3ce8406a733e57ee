/*
 * Sets up the clan views for pictures, with each block naming the UI types that its picture
 * covers. The blocks use Ann's rank, console commands and direct changes to the server's objects
 * to fill the views, and then open them as a player would or through the client's own functions.
 * Those that depend on answers wait at the end, so that the picture does not show a half-loaded
 * view.
 */
#include "data/clan/GuildNames.h"
#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "screens/clan/ClanDeletionPopup.h"
#include "screens/clan/GuildRequests.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/clan/ClanStory.h"

SCREENSHOT(ClanStory, NoClanPanel, ClanRecruitmentEntry, TopClanEntry)
{
    PlayWithoutAClan();
}

SCREENSHOT(ClanStory, ClanPanel, GuildMemberEntry, GuildSkill)
{
    PlayInAClan();
}

SCREENSHOT(ClanStory, ClanManagementPanel, GuildManagementUI, GuildApplicationInstance)
{
    PlayInAClan("deputy");
    // Shows an application without a text next to one of the greatest length, the two extremes for
    // the layout.
    Runa().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers"});
    std::string words = "I fish every evening and bring plenty of planks. My sister sails with you already, "
                        "and says that you could do with somebody who knows the northern banks and mends "
                        "nets. May I come along on Sunday?";
    // Makes the length exactly the maximum, whatever the length of the sentences above.
    words.resize(GuildNames::MaxApplicationLength, '!');
    Eskil().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers", .Message = words});
    // Both applications have to reach the server before the page opens.
    Synchronize();
    Page().EnterClanPage(LastTab());
}

SCREENSHOT(ClanStory, ClanInvitationsPopup, ClanInvitationEntry)
{
    Play(ann);
    server->Console.Run("clan-invite Signe Ann");
    server->Console.Run("clan-invite Kelda Ann");
    Open(Content::Guild);
    // Waits for the page's data before the click on the invitations.
    AwaitWebApi();
    Click(Page().noClan.invitations);
}

SCREENSHOT(ClanStory, ApplyToClanPopup)
{
    Play(ann);
    Popups::Open<ApplyToClanPopup>("Lanternkeepers");
}

SCREENSHOT(ClanStory, ClanSearchPopup)
{
    PlayWithoutAClan();
    Click(Page().noClan.recruitmentCentre);
    AwaitWebApi();
}

SCREENSHOT(ClanStory, ClanRecruitmentResultPopup, ClanRecruitmentUpgradeEntry, GuildMemberSkillEntry, TextRow)
{
    PlayWithoutAClan();
    GuildRequests::OpenRecruitmentPage("lanternkeepers");
    AwaitWebApi();
}

SCREENSHOT(ClanStory, GuildMemberPopup, RemotePlayerPanel)
{
    auto &brannoc = *server->Players.Find("Brannoc");
    // Equips two items before Ann signs in, so that the profile does not show empty slots only.
    for (const int itemId : {SampleItems::Spear, SampleItems::EnchantedRing})
        brannoc.Equipment.PutOn(ItemDatabase::GetItem(itemId));
    PlayInAClan("deputy");
    OpenProfile("Brannoc");
}

SCREENSHOT(ClanStory, GuildLogsPopup, GuildLogPlayerEntry)
{
    PlayInAClan("deputy");
    // Creates an entry for the log before the log is opened.
    server->Console.Run("clan-deposit Signe gold 2500");
    Page().EnterClanPage(LastTab());
    Click(Page().management.viewLogs);
    AwaitWebApi();
}

SCREENSHOT(ClanStory, ClanBulletinPopup)
{
    auto &clan = *server->Clans.Find("Lanternkeepers");
    // The loop may end a little above 500 characters, and the cut below removes the excess, even
    // in the middle of a word.
    while (clan.BulletinMessage.size() < 500)
        clan.BulletinMessage += " Whoever goes out to sea tells a keeper, and takes a lamp along.";
    clan.BulletinMessage.resize(500);
    clan.BulletinInvitationCode = "lanternkeepers-12345";
    PlayInAClan();
    Click(Page().clan.bulletinBoard);
    Synchronize();
}

SCREENSHOT(ClanStory, ClanDeletionPopup)
{
    // Only the leader's departure concerns the whole clan, which is why this rank is needed for
    // the deletion popup.
    PlayInAClan("leader");
    GuildRequests::Leave();
    Confirm();
    Synchronize();
}
