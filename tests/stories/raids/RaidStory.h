#pragma once

#include "screens/raids/popups/RaidTaskSelectionPopup.h"
#include "screens/raids/run/RaidScreen.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/Popups.h"

/// Ann raids with companions. Her party has come together already.
class RaidStory : public Story
{
protected:
    static RaidManager &Raid() { return RaidManager::Instance(); }
    static const RunningRaid &Running() { return *Raid().Running(); }
    RaidScreen &View()
    {
        for (Screen &layer : game->stage.layers)
            if (auto *view = dynamic_cast<RaidScreen *>(&layer))
                return *view;
        throw std::logic_error("There is no raid's view");
    }
    Player &PlayerOf(CompanionName name) { return server->Companions[name].Player; }
    RaidRun &Kept() { return *server->RaidRuns.FindOf(ann); }

    void SetUp() override
    {
        Story::SetUp();
        // Without a lobby nobody else hands the party over.
        start = NetworkEvents::OnRaidStarted.Subscribe([this](const StartRaidMessage &message) {
            if (Raid().IsInRaid())
                return;
            std::vector<RaidPlayerInfoToRelayToJoiningPlayer> infos;
            for (const auto *player : party)
                infos.push_back({.Username = player->Username, .MaxHealth = player->GetLevel(Skill::Health)});
            Raid().StartRaid(infos, RaidsDatabases::TryGetRaidLevelInfoByRaidType(message.RaidType), message);
        });
    }
    void Begin(RaidType type, const std::vector<CompanionName> &companions)
    {
        party = {&ann};
        for (const auto name : companions)
            party.push_back(&PlayerOf(name));
        server->RaidRuns.Begin(party, type);
        ASSERT_TRUE(Arrives([] { return Raid().IsInRaid(); }));
        Pass(0.5);
    }
    /// The raid goes on meanwhile.
    [[nodiscard]] static bool Happens(const std::function<bool()> &happened, double pace = 0.1)
    {
        return StepUntil(happened, pace);
    }
    std::string Console(const std::string &line) { return server->Console.Run("raidrun Ann " + line); }
    void PressWork(TaskType type)
    {
        const auto all = RaidActivity::Of(Running().RaidType());
        const auto place = std::ranges::find(all, type, &RaidActivity::TaskType) - all.begin();
        Click(View().work.activities[size_t(place)].button);
        Settle();
    }
    void PressVault(int itemId)
    {
        Pass(0.1); // until a new tile has its place
        for (auto &tile : View().vault)
            if (tile.Item()->ItemId == itemId)
                Click(tile.square);
        Settle();
        Pass(0.3);
    }

    Player &ann = AddPlayer("Ann");

private:
    std::vector<Player *> party;
    Subscription start;
};
