/*
 * The shared ground for the clan boss tests: shortcuts to the client's fight state and pages, and
 * steps that take Ann from the boss page through the party into a fight. The steps build on each
 * other: EnterParty opens the boss itself, StartFight needs a party, and KillBoss needs a running
 * fight. Each waits for the client's state to change before it returns.
 */
#pragma once

#include "screens/clanevents/bosses/ClanBossDefeatedPopup.h"
#include "screens/clanevents/bosses/ClanBossFightPage.h"
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "tests/SampleItems.h"
#include "tests/stories/clanevents/EventStory.h"

/// The player Ann fights clan bosses together with bots.
class ClanBossStory : public EventStory
{
protected:
    enum ItemId { Haunch = 115 };

    ClanBossStory()
    {
        ann.SetLevel(Skill::Health, 60);
        ann.Equipment.ItemIds = {SampleItems::Greatsword};
    }

    static ClanBossFightManager &Fight() { return ClanBossFightManager::Instance(); }
    static ClanBossesView &Bosses() { return Page().bosses; }
    static GuildBossPartyView &BossParty() { return Bosses().party; }
    ClanBossFightPage &FightPage() { return GetViewModel<ClanBossFightPage>(); }
    static std::int64_t Held(int itemId) { return PlayerData::Instance().GetItemAmount(itemId); }
    /// Lets the fight continue until the condition is true. Returns false on timeout.
    [[nodiscard]] static bool FightsUntil(const std::function<bool()> &happened)
    {
        // Small steps of 0.05 seconds check the condition often, so a test stops close to the
        // moment it waits for.
        return StepUntil(happened, 0.05);
    }

    ClanBossEntryView &BossPage()
    {
        for (auto &page : Bosses().bosses)
            if (page.IsActive())
                return page;
        // Reached when no boss tab is active, for example before OpenBoss has been called.
        throw std::logic_error("No boss is shown");
    }
    void OpenBoss(ClanEventBossType type)
    {
        if (NavigationManager::Instance().ActiveContent() != Content::Guild)
            OpenClan();
        Page().EnterClanPage(Page().Panels()->GetTabIndex(Bosses()));
        const auto name = Text(ClanBossDatabase::ClanBossInfos.At(type)->BossNameLocalizationKey);
        // Steps through the bosses until the localized name matches. The loop has no other end, so
        // the type must have a page that nextBoss reaches.
        while (BossPage().title.Text() != name)
            Click(Bosses().nextBoss);
        Synchronize();
        AdvanceTime(0.2);
    }
    void EnterParty(ClanEventBossType type)
    {
        OpenBoss(type);
        Click(BossPage().enterParty);
        ASSERT_TRUE(WaitUntil([] { return ClanBossParty::Instance().Boss() != nullptr; }));
        AdvanceTime(0.3);
    }
    void StartFight()
    {
        Click(BossParty().startFight);
        ASSERT_TRUE(WaitUntil([] { return Fight().IsActive(); }));
        AdvanceTime(0.3);
    }
    /// Reduces the boss's health to 1 and waits until the next hit kills it.
    void KillBoss()
    {
        // Compares with the count before the hit, so it also works in a fight that goes on after a
        // kill.
        const int kills = Fight().FightLoot().Kills;
        server->Console.Run("boss-health Ann 1");
        ASSERT_TRUE(FightsUntil([&] { return Fight().FightLoot().Kills > kills; }));
        Synchronize();
    }
};
