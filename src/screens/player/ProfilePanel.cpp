#include "screens/player/ProfilePanel.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "base/Stopwatch.h"
#include "data/pets/PetDatabase.h"
#include "data/player/BoostManager.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/CombatMessages.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/account/AdsViewPopup.h"
#include "screens/clanevents/events/MinigameInvitationPopup.h"
#include "screens/combat/PvMStatsPopup.h"
#include "screens/inventory/InventoryPage.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/account/AdsManager.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/market/WithdrawalBox.h"
#include "state/pets/PetManager.h"
#include "state/player/Constants.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "state/skilling/IdleReason.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;

namespace
{
constexpr size_t BoostRows = 5;
constexpr double GrowSeconds = 0.1;

std::string DescribeActivity(Activity activity)
{
    switch (activity) {
    case Activity::ClanEvent:
        return Localized("profile_current_activity_clan_event");
    case Activity::ClanBossFight:
        return Localized("profile_current_activity_clan_boss");
    default:
        return Localized("profile_current_activity_combat");
    }
}

void ShowActivity(Widget &activity)
{
    const auto &task = TaskManager::Instance().ActiveTask;
    const bool isWaiting = ActivityManager::IsWaitingForOthers();
    const auto idleReason = isWaiting ? "" : IdleReason::Instance().DescribeStoppedTask();
    activity.SetColor(task || IdleReason::IsInNonTaskActivity() ? "orange"
                      : idleReason.empty()                      ? ""
                                                                : "danger");
    if (IdleReason::IsInNonTaskActivity())
        activity.SetMarkup(DescribeActivity(*ActivityManager::Current()));
    else if (task)
        activity.SetMarkup(Localized("profile_current_activity",
                                     {Localized(EnumKey(task->TaskType)), Localized(task->Task->Name)}));
    else if (isWaiting)
        activity.SetMarkup(
            Localized("profile_current_activity",
                      {Localized(ActivityManager::CurrentNameKey()), Localized("waits_for_the_others")}));
    else if (!idleReason.empty())
        activity.SetMarkup(Localized("profile_current_activity", {Localized("profile_current_activity_idle"),
                                                                  Markup::TrustedText(idleReason)}));
    else
        activity.SetMarkup(Localized("profile_current_activity_idle"));
}

std::ptrdiff_t CountPets()
{
    const auto &player = PlayerData::Instance();
    return std::ranges::count(player.Inventory.GetInventoryItems(), EquipmentSlot::Pet,
                              &Item::EquipmentSlot) +
           (player.Equipment.TryGetItemInEquipmentSlot(EquipmentSlot::Pet) ? 1 : 0);
}

std::string DescribePetActivity()
{
    const auto *task = PetManager::Instance().ActiveTask;
    const auto *pet = task ? PetDatabase::GetBasePetItemForSkill(task->Skill) : nullptr;
    return pet ? Localized("pet_activity_profile", {*pet, Localized(task->Name)})
               : Localized("pet_activity_profile_idle");
}

void OpenPets()
{
    const Stopwatch stopwatch;
    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::Inventory);
    if (auto *page = dynamic_cast<InventoryPage *>(navigation.ActivePage()))
        page->equipmentTabs.OpenTabByType(EquipmentTab::Pets);
    Log::Info("Time to open pets tab: " + stopwatch.Milliseconds() + "ms");
}

/// Returns the speed boosts of all skills, the largest first.
std::vector<std::pair<Skill, float>> SortBoosts()
{
    const auto boosts = PlayerData::Instance().EquipmentBonuses.GetSkillBoostsWithArtificalBonuses();
    std::vector<std::pair<Skill, float>> sortedBoosts(boosts.begin(), boosts.end());
    std::ranges::stable_sort(sortedBoosts, std::greater(), &std::pair<Skill, float>::second);
    return sortedBoosts;
}
} // namespace

ProfilePanel::ProfilePanel(ViewModel *parent) : ContentPage(parent, Content::HomePage)
{
    content.SetVisible(false);
    content.SetScale(0);
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto skill = Skill(member.value); skill != Skill::None)
            skills.Add(skill);

    SubscribeToBossStatistics();
    SubscribeToWithdrawalBox();
    WhileActive(clanEvent.OnClick, [] { Popups::Open<MinigameInvitationPopup>(); });
    WhileActive(viewPets.OnClick, [] { OpenPets(); });
    WhileActive(achievements.OnClick, [] { Popups::Open<AchievementsPopup>(); });
    WhileActive(claimBoost.OnClick, [] { Popups::Open<AdsViewPopup>(); });
    KeepFresh([this] { Refresh(); }, PlayerData::OnLoginDataInitialized, PlayerData::OnUsernameChanged,
              PlayerSkills::OnExperienceChanged, PlayerInventory::OnInventoryUpdated,
              PlayerEquipmentBonuses::OnBonusesUpdated, PlayerPotions::OnPotionEffectsModified,
              UpgradeManager::OnUpgradePurchased, UpgradeManager::OnUpgradesCleared,
              GuildManager::OnGuildJoinedOrLeft, GuildManager::OnGuildDetailsChanged, AdsManager::OnChanged,
              ActivityManager::OnChanged, PetManager::OnStartTask, PetManager::OnCancelTask,
              MinigameManager::OnChanged);
}

void ProfilePanel::SubscribeToBossStatistics()
{
    WhileActive(bossStatistics.OnClick, [this] {
        awaitsStatistics = true;
        NetworkClient::SendAndWait(RequestPvmStatsMessage());
    });
    WhileActive(NetworkClient::OnPvmStatsReceived, [this](const PvmStatsMessage &message) {
        if (std::exchange(awaitsStatistics, false))
            Popups::Open<PvMStatsPopup>(message.Stats);
    });
}

/// Lets a click open the withdrawal box, and updates `itemsWaiting`, the mark for new items in it.
void ProfilePanel::SubscribeToWithdrawalBox()
{
    WhileActive(openWithdrawalBox.OnClick, [] {
        PlayerData::Instance().HasUnviewedReceivedItemsFromAnotherPlayer = false;
        WithdrawalBox::RequestItems();
    });
    WhileActive(NetworkClient::OnSendItemToPlayer, [this] { itemsWaiting.SetVisible(true); });
    KeepFresh(
        [this] {
            itemsWaiting.SetVisible(WithdrawalBox::Instance().HasClaimableItems() ||
                                    PlayerData::Instance().HasUnviewedReceivedItemsFromAnotherPlayer);
        },
        WithdrawalBox::OnChanged);
}

void ProfilePanel::Refresh()
{
    // Does nothing until the login data has arrived, because the page opens earlier.
    if (!PlayerData::LoginDataInitialized)
        return;
    const auto &player = PlayerData::Instance();
    username.SetMarkup(Localized("username_profile", {player.Username}));
    gameMode.SetMarkup(Localized("profile_gamemode",
                                 {Localized(player.GameMode == GameMode::Ironman ? "ironman" : "normal")}));
    totalLevel.SetMarkup(
        Localized("current_total_level_with_max",
                  {Grouped(player.Skills.GetTotalLevel()), Grouped(SkillManager::GetMaxTotalLevel())}));
    ShowActivity(activity);
    clanEvent.SetVisible(MinigameManager::Instance().IsOffered());
    offlineLimit.SetMarkup(
        Localized("offline_progress_cap_hours", {Constants::GetOfflineProgressLimit(),
                                                 Constants::GetTotalUnlockableOfflineProgressHours()}));
    pets.SetMarkup(Localized("pets") + " (" + std::to_string(CountPets()) + ')');
    petActivity.SetMarkup(DescribePetActivity());
    ShowBoosts();
    content.SetVisible(true);
    content.SetScale(1, GrowSeconds);
}

void ProfilePanel::ShowBoosts()
{
    upgradesBoost.SetMarkup(Localized("upgrades_percentage", {BoostManager::GetSkillingBoostFromUpgrades()}));
    clanBoost.SetMarkup(Localized(
        "clan_house_percentage",
        {BoostManager::GetSkillingBoostFromClanHouse() + BoostManager::GetSkillingBoostFromClanUpgrades()}));
    adBoost.SetVisible(AdsManager::Instance().HasActiveBoost());
    adBoost.SetMarkup(
        Localized("boost_percentage", {SettingsDatabase::SharedSettings().DailyAdsExperienceBoostPct}));
    claimBoost.SetVisible(AdsManager::Instance().CanClaimBoost());

    auto sortedBoosts = SortBoosts();
    equipmentBoost.SetMarkup(Localized("equipment_colon") +
                             (sortedBoosts.empty() ? " " + Localized("percentage", {"0"}) : std::string()));
    equipmentBoost.SetValue(double(sortedBoosts.size()));
    moreBoosts.SetVisible(sortedBoosts.size() >= BoostRows);
    sortedBoosts.resize(std::min(sortedBoosts.size(), BoostRows));
    boosts.Fill(sortedBoosts, [](auto &row, const auto &boost) { row.Setup(boost.first, boost.second); });
}
