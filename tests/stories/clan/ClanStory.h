#pragma once

#include "messages/ClanMessages.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/GuildMemberPopup.h"
#include "screens/clan/GuildPage.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/LoadingPopup.h"

/// The player Ann has no clan, but enough gold to found one.
class ClanStory : public Story
{
protected:
    ClanStory()
    {
        ann.AddExperience(Skill::Mining, 4000);
        ann.Gold = 500;
    }

    static GuildPage &Page() { return ActivePage<GuildPage>(); }
    /// Index of the last tab. For leaders and deputies, this is the management tab.
    static int LastTab() { return Page().Panels()->GetTabCount() - 1; }
    Bot &Runa() { return server->Bots[BotName::Runa]; }
    Bot &Eskil() { return server->Bots[BotName::Eskil]; }
    Bot &Sunniva() { return server->Bots[BotName::Sunniva]; }

    /// Waits for the web API's response, until the loading popup has closed.
    void AwaitWebApi()
    {
        EXPECT_TRUE(WaitUntil([this] { return !Popup<LoadingPopup>().IsOpen(); }));
        AdvanceTime(0.2);
    }
    /// Signs in and opens the clan page, which loads the list of recruiting clans.
    void PlayWithoutAClan()
    {
        Play(ann);
        Open(Content::Guild);
        AwaitWebApi();
    }
    GuildMemberPopup &OpenProfile(const std::string &name)
    {
        Page().EnterClanPage(0);
        for (auto &row : Page().clan.members)
            if (row.button.Text().find(name) != std::string::npos)
                Click(row.button);
        Synchronize(); // the server's data about members who are online
        AwaitWebApi(); // the web API's data about members who are offline
        return Popup<GuildMemberPopup>();
    }

    /// Accepts the open confirmation dialog.
    void Confirm() { Click(Popup<ConfirmationPopup>().accept); }
    void Decline() { Click(Popup<ConfirmationPopup>().decline); }
    /// Signs in as a member of the sample clan, and opens the clan page.
    void PlayInAClan(const std::string &rank = "member")
    {
        server->Console.Run("clan-join Ann Lanternkeepers " + rank);
        Play(ann);
        OpenClan();
    }
    /// Opens the clan page and closes the clan's message board, which opens by itself when it has changed.
    void OpenClan()
    {
        Open(Content::Guild);
        Synchronize();
        game->popups.CloseAllActivePopups();
    }

    Player &ann = AddPlayer("Ann");
};
