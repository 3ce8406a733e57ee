#include "state/player/PlayerData.h"

#include "base/Log.h"
#include "base/Utf8.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/LoginTracker.h"
#include "session/MultiLogDetector.h"
#include "session/NetworkClient.h"
#include "state/account/Achievements.h"
#include "state/account/AdsManager.h"
#include "state/account/GuestModeManager.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/combat/AutoEatSettings.h"
#include "state/combat/BossKeyManager.h"
#include "state/market/OfflineSales.h"
#include "state/market/PlayerShopManager.h"
#include "state/pets/PetManager.h"
#include "state/player/UpgradeManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Applies the offline progress of the pets. Called after the player's own offline progress.
void SetupPets(const LoginDataMessage &snapshot)
{
    auto &pets = PetManager::Instance();
    pets.ProcessOfflineProgressForPlayer(snapshot.PetOfflineProgress);
    pets.SetupCurrentTaskFromLoginData(snapshot.ActivePetSkill, snapshot.PetTaskId);
}
} // namespace

PlayerData::PlayerData() : unconfirmedStyles(MessageType::UpdateCombatStyleMessage)
{
    Popups::CloseAll();
    const auto *deployment = ActiveDeployment();
    if (!deployment || deployment->Target != DeploymentTarget::Production)
        loginDataSubscription = NetworkClient::OnLoginDataReceived.Subscribe(
            [this](const LoginDataMessage &snapshot) { OnLoginDataReceivedDebug(snapshot); });
    // Applies a new username here, because the page that has requested it may already be closed.
    Subscribe(NetworkClient::OnDisplayNameChangeReceived, [this](const DisplayNameChangeMessage &response) {
        if (response.Success)
            UpdateUsername(response.NewDisplayName);
    });
    // Applies the server's game mode, because the player may have selected another one before the response
    // arrived.
    Subscribe(NetworkClient::OnGameModeSelectionMessageReceived,
              [this](::GameMode mode) { GameMode = mode; });
    SetLocal(this);
}

PlayerData::~PlayerData()
{
    SetLocal(nullptr);
    LoginDataInitialized = false;
}

bool PlayerData::SetupGameData()
{
    try {
        const auto &snapshot = NetworkClient::SessionLoginData.value();
        GameMode = snapshot.GameMode;
        SessionLoginTime = GameTime::Now();
        SetupParts(snapshot);
        LoginDataInitialized = true;
        ApplyOfflineSales(snapshot);
        OnLoginDataInitialized();
        RecordLogin();
        return true;
    } catch (const std::exception &error) {
        Log::Error(std::string("Error setting up game data from login data: ") + error.what());
        NetworkClient::Disconnect(LocalizationManager::GetLocalizedValue("login_initialization_error"), true,
                                  true);
        return false;
    }
}

bool PlayerData::IsOwnNameAsTyped(std::string_view username)
{
    return Utf8::IsSameName(username, Instance().Username);
}

void PlayerData::UpdateUsername(std::string newUsername)
{
    const auto previousUsername = std::exchange(Username, std::move(newUsername));
    GuildListener::Instance().RenameMember(previousUsername, Username);
    NetworkClient::OurUsername = Username;
    Achievements::Rename(Username);
    OnUsernameChanged(previousUsername);
}

void PlayerData::SetAccumulatedClanCredits(int credits)
{
    accumulatedClanCredits = credits;
    OnClanCreditsAmountChanged();
}

int PlayerData::GetLevelOfEquippedPet() const
{
    return PetManager::Instance().GetLevelOfEquippedPet();
}

const OrderedMap<int, std::vector<Skill>> &PlayerData::GetEnchantments() const
{
    return Enchantments.GetEnchantments();
}

int PlayerData::GetOwnedTierCount(UpgradeType type) const
{
    return UpgradeManager::Instance().GetNextTier(type);
}

bool PlayerData::ClanUpgradeIsUnlocked(UpgradeType type) const
{
    const auto *guild = GuildManager::FindOurGuild();
    return guild && guild->UpgradeIsUnlocked(type);
}

int PlayerData::GetClanHouseBoost() const
{
    const auto *guild = GuildManager::FindOurGuild();
    return guild ? guild->GetHouseBoost() : 0;
}

bool PlayerData::ClanHasUnfinishedCombatQuest(int monsterTaskId) const
{
    const auto *guild = GuildManager::FindOurGuild();
    return guild && guild->HasUnfinishedCombatQuest(monsterTaskId);
}

bool PlayerData::HasActiveAdBoost() const
{
    return AdsManager::Instance().IsActiveOnServer();
}

bool PlayerData::GetSettingValue(PlayerToggleableSetting setting) const
{
    return ToggleableSettings.GetValueOnServer(setting);
}

void PlayerData::SetupParts(const LoginDataMessage &snapshot)
{
    Inventory.Setup(snapshot);
    TaskManager::Instance().UseInventoryConsumables = snapshot.UseInventoryConsumables;
    TaskManager::Instance().SetupTasks(TaskDatabase::Tasks);
    GuestModeManager::Instance().UpdateGuestStatus(!snapshot.IsVerified, false);
    ToggleableSettings.Reset();
    ToggleableSettings.DeserializeSettings(snapshot.SerializedPlayerToggleableSettings);
    ToggleableSettings.AutoEatPercentage = snapshot.AutoEatPercentage;
    AutoEatSettings::ResolveConflictAtLogin();
    AdsManager::Instance().Deserialize(snapshot.AdsWatchedToday, snapshot.LastAdWatchedTimestampTicks,
                                       snapshot.AdBoostedSeconds, snapshot.AdBoostPaused);
    Potions.Setup(snapshot.ActivePotionEffects);
    Enchantments.DeserializeItemEnchantments(snapshot.SerializedItemEnchantments);
    Skills.DeserializeExperiences(snapshot.SkillExperiencesJson);
    Equipment.DeserializeEquipment(snapshot.EquipmentJson, snapshot.EquippedAmmunitionAmount);
    EquipmentBonuses.Setup();
    SetCurrentHealth(snapshot.Health > 0 ? snapshot.Health : MaxHealth());
    ActiveCombatStyle = CombatStyle(snapshot.CombatStyle);
    ActiveArcheryCombatStyle = CombatStyle(snapshot.ArcheryCombatStyle);
    ActiveMagicCombatStyle = CombatStyle(snapshot.MagicCombatStyle);
    SetAccumulatedClanCredits(snapshot.AccumulatedCredits);
    SetupPets(snapshot);
    Exterminating.SetExterminatingPoints(snapshot.ExterminatingPoints);
    Exterminating.SetCurrentAssignment(snapshot.ActiveExterminatingAssignment, false);
    Exterminating.SetUnlockedPurchases(snapshot.UnlockedExterminatingPurchases);
    Username = snapshot.Username;
    BossKeyManager::Instance().Setup(snapshot);
}

void PlayerData::ApplyOfflineSales(const LoginDataMessage &snapshot)
{
    auto sales = OfflineSales::Summarize(snapshot.ItemsSoldOffline);
    auto &history = PlayerShopManager::Instance().History;
    history.LoadTradingHistoryItems();
    history.SetTradingHistory(sales);
    routines.Start(OfflineSales::ShowToasts(std::move(sales)));
}

void PlayerData::RecordLogin() const
{
    if (GameMode != GameMode::Default)
        return;
    LoginTracker::OnUserLogin(Username);
    if (const auto &login = NetworkClient::BackendLoginResult)
        MultiLogDetector::SaveEmailToFile(login->Account.Email);
}

void PlayerData::OnLoginDataReceivedDebug(const LoginDataMessage &snapshot)
{
    Skills.DeserializeExperiences(snapshot.SkillExperiencesJson);
    Inventory.ResetGold();
    Inventory.Setup(snapshot);
    SetCurrentHealth(snapshot.Health > 0 ? snapshot.Health : MaxHealth());
    SetupPets(snapshot);
    OnLoginDataReloaded();
}
