#include "state/clan/GuildManager.h"

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/settings/SettingsDatabase.h"
#include "session/NetworkClient.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
Guild LoadGuildData(const LoginDataMessage &snapshot)
{
    Guild guild;
    guild.Name = *snapshot.GuildName;
    guild.AllMembers = snapshot.Members;
    guild.SetClanCredits(snapshot.ClanCredits);
    guild.SetPurchasedClanVaultSlots(snapshot.ClanVaultSpacePurchased);
    guild.SetUnlockedUpgrades(snapshot.UnlockedUpgrades);
    guild.Vault.SetupGold(snapshot.VaultGold);
    guild.SetHouseId(snapshot.GuildHouseId);
    guild.UpdateQuests(snapshot.DailySkillingQuests, snapshot.SkillingContributors,
                       snapshot.DailyCombatQuests, snapshot.CombatContributors,
                       snapshot.NextQuestGenerationTimestamp);
    return guild;
}

void RemoveClanItems(PlayerInventory &inventory)
{
    for (const auto &[itemId, amount] : FindClanItems(inventory.Slots()))
        inventory.RemoveItem(ItemDatabase::GetItem(itemId), amount);
}
} // namespace

GuildManager::GuildManager()
{
    // Calls `SetGuild` only for a player with a clan. Without a clan, it would remove the player's clan
    // items.
    const auto &snapshot = NetworkClient::SessionLoginData;
    if (snapshot && !snapshot->GuildName.value_or("").empty())
        Log::Guard([&] { SetGuild(LoadGuildData(*snapshot)); });
    Subscribe(FightManager::OnKill, [this](const JobTask &monster, int) {
        if (monster.IsBoss)
            EarnCredits(SettingsDatabase::SharedSettings().ClanCreditsPerBossKill, 15);
    });
}

Guild *GuildManager::FindOurGuild()
{
    return Exists() && Instance().OurGuild ? &*Instance().OurGuild : nullptr;
}

Guild &GuildManager::GetOurGuild()
{
    if (auto *guild = FindOurGuild())
        return *guild;
    throw std::logic_error("The player has no clan");
}

std::optional<GuildRank> GuildManager::OurRank()
{
    const auto *guild = FindOurGuild();
    const auto *we = guild ? guild->AllMembers.Find(PlayerData::Instance().Username) : nullptr;
    return we ? std::optional(we->Rank) : std::nullopt;
}

bool GuildManager::PlayerIsAdmin()
{
    const auto rank = OurRank();
    return rank == GuildRank::leader || rank == GuildRank::deputy;
}

Guild *GuildManager::SetGuild(std::optional<Guild> guild)
{
    if (!guild)
        RemoveClanItems(PlayerData::Instance().Inventory);
    OurGuild = std::move(guild);
    DeletionIsRunning = false;
    OnGuildJoinedOrLeft();
    return FindOurGuild();
}

void GuildManager::UpdateSkills(const OrderedMap<Skill, float> &skillExperiences)
{
    if (OurGuild)
        OurGuild->UpdateSkills(skillExperiences);
}

void GuildManager::ClearSkillExperiences()
{
    UpdateSkills(Guild::NoExperience());
}

int GuildManager::RunCreditsThroughModifiersAndAddToPlayer(int credits)
{
    if (!OurGuild)
        return 0;
    const int earned = OurGuild->ApplyCreditModifiers(credits);
    auto &player = PlayerData::Instance();
    player.SetAccumulatedClanCredits(
        NumericExtensions::ToInt(double(player.AccumulatedClanCredits()) + earned));
    return earned;
}

void GuildManager::EarnCredits(int credits, std::optional<double> toastSeconds)
{
    if (OurGuild)
        Popups::ShowLocalizedToast("clan", "you_collected_clan_credits",
                                   {RunCreditsThroughModifiersAndAddToPlayer(credits)},
                                   {.customAnimationTime = toastSeconds,
                                    .type = TogglableSoftMessagePopupType::collected_clan_credits});
}
