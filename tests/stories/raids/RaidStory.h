/*
 * Lets Ann play a raid with chosen bots against the practice server. Begin forms the party and
 * starts the raid, after which tests use the screen through ClickActivity and ClickVaultItem,
 * steer the raid with Console and wait with Happens. CurrentRaid is the client's view of the raid
 * and ServerRaid the server's, and both need a raid that is still running.
 */
#pragma once

#include "screens/raids/popups/RaidTaskSelectionPopup.h"
#include "screens/raids/run/RaidScreen.h"
#include "server/raids/RaidRuns.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann takes part in a raid with bots.
class RaidStory : public Story
{
protected:
    static RaidManager &Raid() { return RaidManager::Instance(); }
    static const RunningRaid &CurrentRaid()
    {
        if (const auto *raid = Raid().Running())
            return *raid;
        throw std::logic_error("The raid is over"); // for instance because the test took too long
    }
    RaidScreen &View() { return GetViewModel<RaidScreen>(); }
    Player &PlayerOf(BotName name) { return server->Bots[name].Player; }
    // Dereferences the search result unchecked, so call it only while Ann is in a raid.
    RaidRun &ServerRaid() { return *server->RaidRuns.FindByPlayer(ann); }

    /// Starts a raid with these bots.
    void Begin(RaidType type, const std::vector<BotName> &bots)
    {
        auto &lobby = RaidsLobbyManager::Instance();
        NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = type});
        // The party must exist on the client before bots can be invited to it.
        ASSERT_TRUE(WaitUntil([] { return RaidsLobbyManager::IsInRaidParty(); }));
        for (const auto name : bots)
            lobby.InvitePlayer(PlayerOf(name).Username);
        // Ann counts as well: with three bots the party must have four members, all of them ready,
        // before the start.
        ASSERT_TRUE(Happens([&] {
            const auto &party = *lobby.CurrentParty();
            return party.Members.size() == bots.size() + 1 && party.EveryoneIsReady();
        }));
        lobby.StartRaid();
        ASSERT_TRUE(WaitUntil([] { return Raid().IsInRaid(); }));
        AdvanceTime(0.5);
    }
    /// Lets the raid continue until the condition is true. Returns false on timeout.
    [[nodiscard]] static bool Happens(const std::function<bool()> &happened, double secondsPerFrame = 0.1)
    {
        return StepUntil(happened, secondsPerFrame);
    }
    std::string Console(const std::string &line) { return server->Console.Run("raidrun Ann " + line); }
    void ClickActivity(TaskType type)
    {
        const auto all = RaidActivity::Of(CurrentRaid().RaidType());
        // The position in the raid's activity list is also the index of the button. A type that
        // this raid lacks would give an index past the end.
        const auto index = std::ranges::find(all, type, &RaidActivity::TaskType) - all.begin();
        Click(View().activityList.activities[size_t(index)].button);
        Synchronize();
    }
    void ClickVaultItem(int itemId)
    {
        AdvanceTime(0.1); // until a new tile has its position
        // Clicks each tile with this item; if there is none, nothing is clicked and no error is
        // raised.
        for (auto &tile : View().vault)
            if (tile.Item()->ItemId == itemId)
                Click(tile.square);
        Synchronize();
        AdvanceTime(0.3);
    }

    Player &ann = AddPlayer("Ann");
};
