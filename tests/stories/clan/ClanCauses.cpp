#include "screens/clan/ApplyToClanPopup.h"
#include "tests/stories/Cause.h"
#include "tests/stories/clan/ClanStory.h"

CAUSE(ClanStory, NoClanPanel)
{
    Play(ann);
    Open(Content::Guild);
}

CAUSE(ClanStory, ClanPanel, GuildMemberEntry)
{
    PlayInAClan();
}

CAUSE(ClanStory, ClanManagementPanel, GuildApplicationInstance)
{
    PlayInAClan("deputy");
    Runa().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers"});
    Eskil().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers",
                                             .Message = "I fish every evening and bring plenty of planks."});
    Settle();
    Page().EnterClanPage(LastTab());
}

CAUSE(ClanStory, ClanInvitationsPopup, ClanInvitationEntry)
{
    Play(ann);
    server->Console.Run("clan-invite Signe Ann");
    server->Console.Run("clan-invite Kelda Ann");
    Open(Content::Guild);
    Click(Page().noClan.invitations);
}

CAUSE(ClanStory, ApplyToClanPopup)
{
    Play(ann);
    Popups::Open<ApplyToClanPopup>("Lanternkeepers");
}
