#include "state/clan/ClanStateListener.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "base/Log.h"
#include "data/clan/LanguageManager.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/AnalyticsManager.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "session/NetworkEvents.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

using Events = NetworkEvents;
using ToastType = TogglableSoftMessagePopupType;

ClanStateListener::ClanStateListener()
{
    Subscribe(Events::OnGuildStateReceived, OnGuildStateReceived);
    Subscribe(Events::OnGuildHousePurchased, [] { OnHousePurchased(); });
    Subscribe(Events::OnGuildPurchasedUpgrade, OnUpgradePurchased);
    Subscribe(Events::OnDailyQuestUpdated, OnQuestsRenewed);
    Subscribe(Events::OnGuildDeletionResponseReceived, [] { SetDeletionIsRunning(true); });
    Subscribe(Events::OnGuildDeletionAborted, [] { SetDeletionIsRunning(false); });
    SubscribeToRecruitmentSettings();
}

void ClanStateListener::OnGuildStateReceived(const ReceiveGuildStateMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    guild.UpdateSkills(message.SkillExperiences);
    guild.SetClanCredits(message.ClanCredits);
    guild.SetClanInfo(message.IsRecruiting, message.Status, message.PrimaryLanguage,
                      message.MinimumTotalLevelRequired);
    GuildManager::OnGuildDetailsChanged();
}

void ClanStateListener::OnHousePurchased()
{
    if (!GuildManager::GetOurGuild().PurchaseNextHouse())
        return Log::Error("The clan has bought a house above the highest one");
    GuildManager::OnGuildDetailsChanged();
    ClanVault::OnVaultUpdated();
    Popups::ShowLocalizedToast("guild_update", "guild_house_upgraded");
}

/// Deducts the cost of an upgrade from the clan's credits and vault.
void ClanStateListener::OnUpgradePurchased(const ClanUpgradePurchasedMessage &message)
{
    const auto &allUpgrades = UpgradeDatabase::ClanUpgradeList;
    const auto upgrade = std::ranges::find(allUpgrades, message.Upgrade, &Upgrade::Type);
    if (upgrade == allUpgrades.end())
        return Log::Error("There is no clan upgrade " + EnumName(message.Upgrade));
    auto &guild = GuildManager::GetOurGuild();
    guild.PurchaseUpgrade(**upgrade);
    Log::Info("Upgrade purchased: " + EnumName(message.Upgrade));
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::clan_upgrade_purchased, guild.Name);
    GuildManager::OnGuildDetailsChanged();
    ClanVault::OnVaultUpdated();
}

void ClanStateListener::OnQuestsRenewed(const RefreshDailyQuestsMessage &message)
{
    GuildManager::GetOurGuild().UpdateQuests(message.DailySkillingQuests, {}, message.DailyCombatQuests, {},
                                             message.NextQuestGenerationTimestamp);
    GuildManager::OnGuildDetailsChanged();
    Popups::ShowLocalizedToast("guild_update", "daily_quest_updated", {},
                               {.type = ToastType::clan_quest_completed});
}

void ClanStateListener::SetDeletionIsRunning(bool isRunning)
{
    GuildManager::Instance().DeletionIsRunning = isRunning;
    GuildManager::OnGuildDetailsChanged();
}

void ClanStateListener::SubscribeToRecruitmentSettings()
{
    const auto toast = [](std::string_view key, const Markup::Values &values = {}) {
        GuildManager::OnGuildDetailsChanged();
        Popups::ShowLocalizedToast("clan", key, values, {.type = ToastType::clan_recruitment_setting_update});
    };
    Subscribe(Events::OnGuildRecruitmentStateUpdated, [=](const GuildUpdateRecruitmentStateMessage &message) {
        GuildManager::GetOurGuild().IsRecruiting = message.Value;
        toast(message.Value ? "updated_clan_recruitment_state_true" : "updated_clan_recruitment_state_false");
    });
    Subscribe(Events::OnGuildCategoryUpdated, [=](const GuildUpdateStatusMessage &message) {
        GuildManager::GetOurGuild().Status = message.Status;
        toast("updated_clan_category", {Markup::Localized(EnumKey(message.Status))});
    });
    Subscribe(Events::OnGuildPrimaryLanguageUpdated, [=](const GuildUpdatePrimaryLanguageMessage &message) {
        GuildManager::GetOurGuild().PrimaryLanguage = message.Language;
        toast("updated_clan_language", {LanguageManager::Translate(message.Language)});
    });
    Subscribe(Events::OnGuildRecruitmentMessageUpdated,
              [=](const GuildUpdateRecruitmentMessageMessage &message) {
                  GuildManager::GetOurGuild().RecruitmentMessage = message.RecruitmentMessage;
                  toast("updated_clan_recruitment_message");
              });
    Subscribe(Events::OnGuildTotalLevelRequirementUpdated,
              [=](const GuildUpdateMinimumTotalLevelRequirementMessage &message) {
                  GuildManager::GetOurGuild().MinimumTotalLevelRequired = message.MinimumTotalLevel;
                  toast("updated_clan_min_total_level", {message.MinimumTotalLevel});
              });
}
