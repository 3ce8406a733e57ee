#include "state/clan/ClanStateListener.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/skilling/UpgradeDatabase.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "session/NetworkEvents.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using Events = NetworkEvents;
using ItemDatabase::GetItem;
using Muting = TogglableSoftMessagePopupType;

namespace
{
void ToastMove(std::string_view key, const std::string &member, int amount, const Item &item, Muting type)
{
    Popups::ShowLocalizedToast("guild_update", key, {member, NumberFormat::Grouped(amount), item},
                               {.type = type});
}

bool IsOurs(const std::optional<std::string> &name)
{
    return name == PlayerData::Instance().Username;
}
} // namespace

ClanStateListener::ClanStateListener()
{
    Follow(Events::OnGuildStateReceived, OnGuildStateReceived);
    Follow(Events::OnItemSentToGuildVault, OnItemSentToVault);
    Follow(Events::OnItemWithdrawnFromGuildVault, OnItemWithdrawn);
    Follow(Events::OnGuildVaultInfoReceived, [] { OnVaultUpdated(); });
    Follow(Events::OnGuildHousePurchased, [] { OnHousePurchased(); });
    Follow(Events::OnGuildPurchasedUpgrade, OnUpgradePurchased);
    Follow(Events::OnDailyQuestUpdated, OnQuestsRenewed);
    FollowRecruitmentSettings();
}

void ClanStateListener::OnGuildStateReceived(const ReceiveGuildStateMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    guild.UpdateSkills(message.SkillExperiences);
    guild.SetClanCredits(message.ClanCredits);
    guild.SetClanInfo(message.IsRecruiting, message.Status, message.PrimaryLanguage,
                      message.MinimumTotalLevelRequired);
    GuildManager::OnGuildUpdated();
}

void ClanStateListener::OnItemSentToVault(const SendItemToGuildMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    const auto &item = GetItem(message.ItemId);
    if (IsOurs(message.Username))
        PlayerData::Instance().Inventory.RemoveItem(item, message.ItemAmount);
    guild.Vault.AddItem(item, message.ItemAmount);
    ToastMove("guild_member_added_item", message.Username.value_or(""), message.ItemAmount, item,
              Muting::clan_member_add_item_to_vault);
    OnVaultUpdated();
}

void ClanStateListener::OnItemWithdrawn(const WithdrawItemFromGuildMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    const auto &stored = GetItem(message.ItemId);
    guild.Vault.RemoveItem(stored, message.ItemAmount);
    const bool isOurs = IsOurs(message.Username);
    const auto &item = isOurs ? GuildVault::AsWithdrawn(stored) : stored;
    if (isOurs)
        PlayerData::Instance().Inventory.AddItem(item, message.ItemAmount, true);
    ToastMove("guild_member_withdrew_item", message.Username.value_or(""), message.ItemAmount, item,
              Muting::clan_member_withdraw_item_from_vault);
    OnVaultUpdated();
}

void ClanStateListener::OnHousePurchased()
{
    if (!GuildManager::GetOurGuild().PurchaseNextHouse())
        return Log::Error("The clan was told of a house above its top one");
    GuildManager::OnGuildUpdated();
    OnVaultUpdated();
    Popups::ShowLocalizedToast("guild_update", "guild_house_upgraded");
}

/// The message's row has unlocked it already.
void ClanStateListener::OnUpgradePurchased(const ClanUpgradePurchasedMessage &message)
{
    const auto &known = UpgradeDatabase::ClanUpgradeList;
    const auto upgrade = std::ranges::find(known, message.Upgrade, &Upgrade::Type);
    if (upgrade == known.end())
        return Log::Error("There is no clan upgrade " + EnumName(message.Upgrade));
    GuildManager::GetOurGuild().PurchaseUpgrade(**upgrade);
    GuildManager::OnGuildUpdated();
    OnVaultUpdated();
}

void ClanStateListener::OnQuestsRenewed(const RefreshDailyQuestsMessage &message)
{
    GuildManager::GetOurGuild().UpdateQuests(message.DailySkillingQuests, {}, message.DailyCombatQuests, {},
                                             message.NextQuestGenerationTimestamp);
    GuildManager::OnGuildUpdated();
    Popups::ShowLocalizedToast("guild_update", "daily_quest_updated", {},
                               {.type = Muting::clan_quest_completed});
}

void ClanStateListener::FollowRecruitmentSettings()
{
    const auto toast = [](std::string_view key, const Markup::Values &values = {}) {
        GuildManager::OnGuildUpdated();
        Popups::ShowLocalizedToast("clan", key, values, {.type = Muting::clan_recruitment_setting_update});
    };
    Follow(Events::OnGuildRecruitmentStateUpdated, [=](const GuildUpdateRecruitmentStateMessage &message) {
        GuildManager::GetOurGuild().IsRecruiting = message.Value;
        toast(message.Value ? "updated_clan_recruitment_state_true" : "updated_clan_recruitment_state_false");
    });
    Follow(Events::OnGuildCategoryUpdated, [=](const GuildUpdateStatusMessage &message) {
        GuildManager::GetOurGuild().Status = message.Status;
        toast("updated_clan_category", {EnumName(message.Status)});
    });
    Follow(Events::OnGuildPrimaryLanguageUpdated, [=](const GuildUpdatePrimaryLanguageMessage &message) {
        GuildManager::GetOurGuild().PrimaryLanguage = message.Language;
        toast("updated_clan_language", {message.Language});
    });
    Follow(Events::OnGuildRecruitmentMessageUpdated,
           [=](const GuildUpdateRecruitmentMessageMessage &message) {
               GuildManager::GetOurGuild().RecruitmentMessage = message.RecruitmentMessage;
               toast("updated_clan_recruitment_message");
           });
    Follow(Events::OnGuildTotalLevelRequirementUpdated,
           [=](const GuildUpdateMinimumTotalLevelRequirementMessage &message) {
               GuildManager::GetOurGuild().MinimumTotalLevelRequired = message.MinimumTotalLevel;
               toast("updated_clan_min_total_level", {message.MinimumTotalLevel});
           });
}
