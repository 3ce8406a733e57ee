#include "base/Log.h"
#include "data/combat/PlayerCombatCalc.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/chat/ChatboxManager.h"
#include "state/clan/GuildManager.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
/// Provides the equipped items of another group member, because some items increase the healing from food.
class MemberFacts : public PlayerFacts
{
public:
    explicit MemberFacts(const CombatTeamPlayer &member) : member(member) {}
    std::vector<int> GetEquippedItemIds() const override { return member.EquippedItems; }

private:
    const CombatTeamPlayer &member;
};

bool HasClanMate(const CombatTeam &group)
{
    const auto *clan = GuildManager::FindOurGuild();
    return clan && std::ranges::any_of(group.Members(), [&](const CombatTeam::Member &member) {
               return !PlayerData::IsOwnName(member->Username) && clan->AllMembers.Contains(member->Username);
           });
}
} // namespace

void FightManager::SubscribeToGroupEvents()
{
    Subscribe(NetworkEvents::OnItemSpecialEffectsActivatedGroup,
              [this](std::uint8_t index, const std::vector<ItemSpecialEffectTriggerNetwork> &effects) {
                  if (Group() && !FindFighter(index))
                      Log::Error(
                          "Couldn't get combat team player from player id. Item effect cannot be triggered!");
                  CallWithMember(index, [&](const Fighter &fighter) { OnItemEffects(fighter, effects); });
              });
    Subscribe(NetworkEvents::OnGroupMemberConsumedFood, [this](const auto &message) {
        if (const auto *food = ItemDatabase::FindItem(message.FoodConsumedItemId))
            CallWithMember(message.PlayerId, [&](const Fighter &fighter) { ApplyFood(fighter, *food); });
    });
    Subscribe(NetworkEvents::OnGroupMemberStatsUpdated, [this](const auto &message) {
        CallWithMember(message.MemberId, [&](const Fighter &fighter) {
            fighter->MaxHealth = message.MemberMaxHealth;
            fighter->AttackIntervalMS = message.MemberAttackInterval;
            if (fighter != self)
                SetHealth(fighter, message.MemberHealth);
        });
    });
    Subscribe(NetworkEvents::OnGroupMemberEquipmentChanged, [this](const auto &message) {
        CallWithMember(message.MemberId, [&](const Fighter &fighter) {
            fighter->EquippedItems = message.EquippedItems;
            fighter->AttackIntervalMS = message.AttackInterval;
            OnFighterChanged(fighter);
        });
    });
    Subscribe(NetworkEvents::OnGroupMemberChangedProtection, [this](const auto &message) {
        CallWithMember(message.MemberIndex, [&](const Fighter &fighter) {
            Protection.SetProtectionOf(*fighter, AttackType(message.AttackType));
            OnFighterChanged(fighter);
        });
    });
    Subscribe(NetworkEvents::OnPlayerSentEmoji, [this](const auto &message) {
        CallWithMember(message.PlayerId, [&](const Fighter &fighter) { OnEmoji(fighter, message.Emoji); });
    });
    Subscribe(NetworkEvents::OnPlayerLeftCombatGroup,
              [this](const auto &message) { OnMemberLeft(message.Username); });
    Subscribe(PlayerData::OnHealthChanged, [this] { UpdateOwnHealth(); });
    Subscribe(PlayerSkills::OnLevelUp, [this] { UpdateOwnHealth(); });
}

std::shared_ptr<CombatTeam> FightManager::Group() const
{
    return IsRunning() ? serverFight.Group : nullptr;
}

FightManager::Fighter FightManager::FindFighter(std::uint8_t index) const
{
    return serverFight.Group ? serverFight.Group->TryGetCombatTeamPlayer(index) : self;
}

/// Sends the auto-eat settings to the server. Adds the other members to the suggested recipients for sending
/// items.
void FightManager::PrepareGroupFight(const CombatTeam &group) const
{
    AutoEatSettings::SendFoodSettings();
    for (const auto &member : group.Members())
        if (member != self)
            PlayerItemSendSuggestions::Instance().AddPlayerSuggestion(member->Username);
}

float FightManager::ExperienceMultiplier() const
{
    const auto &group = serverFight.Group;
    return group
               ? PlayerCombatCalc::GetGroupExperienceMultiplier(group->Members().size(), HasClanMate(*group))
               : 1;
}

void FightManager::CallWithMember(std::uint8_t index, const std::function<void(const Fighter &)> &action)
{
    FinishHit();
    if (const auto fighter = serverFight.Group ? FindFighter(index) : nullptr)
        action(fighter);
}

/// Sets a fighter's health. Does not revive another member of the group, because dead members revive only
/// when the monster is killed.
void FightManager::SetHealth(const Fighter &fighter, int health)
{
    if (fighter == self)
        return PlayerData::Instance().SetCurrentHealth(health);
    if (fighter->CurrentHealth > 0)
        fighter->CurrentHealth = std::min(health, fighter->MaxHealth);
    OnFighterChanged(fighter);
}

/// Copies the local player's health to the fighter `self`. If the player has died in a group fight, `self`
/// stays dead until the monster is killed, although the player's own health is already full again.
void FightManager::UpdateOwnHealth()
{
    const auto &player = PlayerData::Instance();
    self->MaxHealth = player.MaxHealth();
    if (self->CurrentHealth > 0 || !Group())
        self->CurrentHealth = player.CurrentHealth();
    OnFighterChanged(self);
}

void FightManager::Die(const Fighter &fighter)
{
    fighter->CurrentHealth = 0;
    if (fighter == self)
        PlayerData::Instance().HandleDeath(false);
    OnFighterChanged(fighter);
}

void FightManager::ReviveAll()
{
    auto &player = PlayerData::Instance();
    player.SetCurrentHealth(player.MaxHealth());
    for (const auto &fighter : serverFight.Group ? serverFight.Group->Members() : std::vector{self}) {
        fighter->CurrentHealth = fighter->MaxHealth;
        OnFighterChanged(fighter);
    }
}

/// Applies food that a fighter has eaten between two attacks.
void FightManager::ApplyFood(const Fighter &fighter, const Item &food)
{
    if (fighter == self)
        PlayerData::Instance().ApplyFoodFromServer(food);
    else
        SetHealth(fighter, fighter->CurrentHealth + food.GetHealing(MemberFacts(*fighter)));
    RaiseFoodEvents(fighter, food);
}

void FightManager::OnMemberLeft(const std::string &username)
{
    FinishHit();
    const auto member = serverFight.Group ? serverFight.Group->Find(username) : nullptr;
    if (!member)
        return;
    if (!IsRunning()) // The player has left too. The indices still have to match the server's.
        return serverFight.Group->RemoveDuringFight(member);
    Popups::ShowLocalizedToast("combat", "player_left_group_combat", {username});
    CombatTeamManager::Instance().RemoveTeamMember(username);
    if (const auto group = Group(); group && group->Members().size() == 1)
        ChatboxManager::Instance().RemoveChatChannel(ChannelId::combatteam);
    Log::Info(username + " left the group");
}
