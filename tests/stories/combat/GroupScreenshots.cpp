#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/group/EmojiManager.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

using namespace SampleItems;

namespace
{
constexpr int Turkey = 0, BogWisp = 3, RawLeg = 113;

/// Group fights that exist only on the client. Tests create each hit.
class ClientGroupFightStory : public Story
{
protected:
    const CombatTeamPlayer signe{.Username = "Signe",
                                 .CurrentHealth = 31,
                                 .MaxHealth = 38,
                                 .EquippedItems = {Spear, Helm, Shield},
                                 .AttackIntervalMS = 2400};
    const CombatTeamPlayer maximilian{.Username = "Maximilian von Eisenstein",
                                      .CurrentHealth = 96,
                                      .MaxHealth = 120,
                                      .EquippedItems = {Bow, Arrow, Ring},
                                      .AttackIntervalMS = 3000};

    void EnterPlay()
    {
        auto &ysolde = AddPlayer("Ysolde Farrow");
        ysolde.AddItem(CookedFish, 218);
        for (const int worn : {int(Greatsword), int(Helm), int(Ring)})
            ysolde.Equipment.PutOn(ItemDatabase::GetItem(worn));
        for (const auto skill : {Skill::Health, Skill::Rigour, Skill::Strength, Skill::Defence})
            ysolde.SetLevel(skill, 56);
        Play(ysolde);
    }
    void Fight(int taskId, const std::vector<CombatTeamPlayer> &others)
    {
        // The fight exists only on the client, so these parts of the player's state differ from the server's.
        for (const auto *check : {"health", "experience", "fight", "inventory", "group"})
            SkipSyncCheck(check);
        EnterPlay();
        Open(Content::Combat);
        NetworkEvents::OnJoinedExistingGroup({.ExistingMembers = others, .TaskId = taskId});
        NetworkEvents::OnStartCombat(
            {.TaskId = taskId, .AttackStyleWeakness = AttackStyle::Archery, .TeamMemberStats = others});
        AdvanceTime(2.5);
    }
    static void HitPlayer(std::uint8_t victim, int damage, int remainingHealth)
    {
        NetworkEvents::OnEnemyHitsPlayer({.DamageInflicted = std::uint8_t(damage),
                                          .PlayerId = victim,
                                          .PlayerCurrentHealth = std::uint8_t(remainingHealth),
                                          .NextAttackStyle = std::uint8_t(AttackStyle::Magic)});
    }
    static void KillEnemy(std::uint8_t lootReceiver, int itemId, int amount)
    {
        NetworkEvents::OnPlayerHitsEnemy({.Damage = 12,
                                          .Loot = {{itemId, amount}},
                                          .PlayerId = 1,
                                          .PlayerReceivingLootId = lootReceiver,
                                          .EnemyRespawnTimeMS = 100});
    }
};
} // namespace

SCREENSHOT(ClientGroupFightStory, CombatFightPageGroup, CombatGroupPlayerPanelEntry)
{
    Fight(BogWisp, {maximilian, signe});
    HitPlayer(1, 40, 0);
    HitPlayer(2, 9, 47);
    NetworkEvents::OnPlayerHitsEnemy({.Damage = 14, .Health = 18, .PlayerId = 2});
}

SCREENSHOT(ClientGroupFightStory, EmojiManager, Emoji, CombatFightPageGroup)
{
    Fight(Turkey, {signe});
    NetworkEvents::OnPlayerSentEmoji({.Emoji = EmojiType::LaughCry});
    AdvanceTime(0.4);
}

SCREENSHOT(ClientGroupFightStory, EmojiSelectionPopup, EmojiSelectable)
{
    Fight(Turkey, {signe, maximilian});
    ActivePage<CombatContentPage>().groupFight.members[2].emoji.click();
}

SCREENSHOT(ClientGroupFightStory, GroupCombatLootPopup, GroupMemberInfo)
{
    Fight(Turkey, {signe, maximilian});
    KillEnemy(0, RawLeg, 2);
    KillEnemy(2, Gold, 1234);
    KillEnemy(2, Chest, 1);
    HitPlayer(1, 8, 88);
    FightManager::Instance().EndCombat(false);
}

SCREENSHOT(ClientGroupFightStory, CombatGroupMemberPopup)
{
    EnterPlay();
    Popups::Open<CombatGroupMemberPopup>(
        "Maximilian von Eisenstein", std::vector{int(Bow), int(Arrow), int(Helm), int(Ring), 99999},
        OrderedMap<Skill, int>{{Skill::Health, 70}, {Skill::Rigour, 61}, {Skill::Archery, 88}});
}
