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

/// Ann may found a clan, and has what it costs.
class ClanStory : public Story
{
protected:
    ClanStory()
    {
        ann.AddExperience(Skill::Mining, 4000);
        ann.Gold = 500;
    }

    static GuildPage &Page() { return ActivePage<GuildPage>(); }
    /// The management's, for those who have it.
    static int LastTab() { return Page().Panels()->GetTabCount() - 1; }
    Bot &Runa() { return server->Bots[BotName::Runa]; }
    Bot &Eskil() { return server->Bots[BotName::Eskil]; }
    Bot &Sunniva() { return server->Bots[BotName::Sunniva]; }

    /// Until the web API has answered and nothing covers the game any more.
    void AwaitWeb()
    {
        EXPECT_TRUE(WaitUntil([this] { return !Popup<LoadingPopup>().IsOpen(); }));
        AdvanceTime(0.2);
    }
    /// Signs her in on the clan page, which asks who takes members.
    void PlayWithoutAClan()
    {
        Play(ann);
        Open(Content::Guild);
        AwaitWeb();
    }
    GuildMemberPopup &OpenProfile(const std::string &name)
    {
        Page().EnterClanPage(0);
        for (auto &row : Page().clan.members)
            if (row.button.Text().find(name) != std::string::npos)
                Click(row.button);
        Synchronize(); // who is here
        AwaitWeb();    // who is away
        return Popup<GuildMemberPopup>();
    }

    /// Presses the button of the question that is open.
    void Confirm() { Click(Popup<ConfirmationPopup>().accept); }
    void Decline() { Click(Popup<ConfirmationPopup>().decline); }
    /// Signs her in on the clan page, as a member of the sample clan.
    void PlayInAClan(const std::string &rank = "member")
    {
        server->Console.Run("clan-join Ann Lanternkeepers " + rank);
        Play(ann);
        OpenClan();
    }
    /// Opens the page of her clan, and closes the board, which shows itself when it is new.
    void OpenClan()
    {
        Open(Content::Guild);
        Synchronize();
        game->popups.CloseAllActivePopups();
    }

    Player &ann = AddPlayer("Ann");
};
