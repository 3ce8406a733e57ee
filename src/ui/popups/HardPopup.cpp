#include "ui/popups/HardPopup.h"

ENUM_MEMBERS(HardPopup, GenericPopup, SettingsPopup, InventoryItemHoverPopup, InventoryItemInteractionPopup,
             ChatCommandsPopup, HouseInfoPopup, HousePurchasedPopup, MultipleOptionPopup, ItemInfoPopup,
             ShortHoverInfoPopup, ItemImagePopup, FoodSelectionPopup, CombatLootPopup, LoginPopup,
             LootInfoPopup, CombatInvitationPopup, ExperiencePopup, GuildMemberPopup,
             VaultItemInteractionPopup, QuestItemInteractionPopup, LoadingPopup, ChatboxPopup,
             DebugToolsPopup, ConfirmationPopup, UpdatePostPopup, AccountVerificationPopup,
             ShopPurchaseConfirmationPopup, UpgradeUnlockedPopup, EmojiSelectionPopup, WeaponUpgradePopup,
             ItemPresentationPopup, MissingIngredientsPopup, BossDefeatedPopup, GroupInvitationsPopup,
             UpdateAvailablePopup, PlunderingTaskInfoPopup, ShopPopup, SkillingTaskStatsPopup,
             CombatTaskStatsPopup, ManageShopPopup, ModifyShopPopup, ViewOtherPlayerShopPopup,
             ShopItemSelectionPopup, ViewPlayerShopPopup, PurchasePlayerShopItemPopup, FTUEPopup,
             ExpandedActivitiesPopup, PlayerUpgradedItemPopup, MinigameInvitationPopup, MinigameEndedPopup,
             LevelUpPopup, ItemMultiPresentationPopup, AdsViewPopup, CosmeticItemCreationPopup,
             ClanInvitationsPopup, GuildHousesPopup, PotionInfoPopup, EnchantmentCreationPopup,
             SidebarMenuPopup, LeaderboardsPopup, BoostBreakdownPopup,
             ShopPurchaseMultipleItemsConfirmationPopup, LoginPopupCombatOfflineProgression,
             SendItemToPlayerPopup, PlayerTradingPopup, GroupCombatLootPopup, GuildLogsPopup, RaidNodesPopup,
             RaidSummaryPopup, PvMStatsPopup, RaidPlayerStatsPopup, EnemySimpleStatsPopup, EULAPopup,
             IronmanLeaderboardsPopup, ClanBulletinPopup, HolidayEventPopup, HolidayEventDonationPopup,
             HolidayEventGainedExperiencePopup, HolidayEventPurchaseCurrencyPopup, HolidayEventTopDonorsPopup,
             LoadoutsPopup, LoadoutsTaskConfigurationPopup, DataDeletionRequestPopup, ClanSearchPopup,
             ClanRecruitmentResultPopup, ApplyToClanPopup, GenericInputFieldPopup, ReviewPromptPopup,
             InventoryManagementPopup, SymbolEnchantmentCreationPopup, ClanCombatLootEventFinishedPopup,
             TwoFactorAuthenticationPopup, RequestTwoFactorAuthenticationCodePopup, OpenLobbiesPopup,
             GroupApplicationsPopup, CombatGroupMemberPopup, ClanDeletionPopup, TradingHistoryPopup,
             RaidTaskSelectionPopup, TestUpdateAvailablePopup, QuestsPopup, QuestRewardClaimedPopup,
             QuestQuickStartPopup, ItemWithdrawalPopup, LeaderboardsNewPopup, LeaderboardsEntityPopup,
             ViewPlayerMarketOfferPopup, CombatPetUpgradePopup, CombatPetUpgradeConfirmationPopup,
             ClanBossModifiersPopup, ClanBossDefeatedPopup, ClanCupPopup, ClanCupInfoPopup,
             ExterminatingPopup, AchievementsPopup)

bool IsPopupObsolete(HardPopup popup)
{
    switch (popup) {
    case HardPopup::HousePurchasedPopup:
    case HardPopup::MultipleOptionPopup:
    case HardPopup::FoodSelectionPopup:
    case HardPopup::CombatInvitationPopup:
    case HardPopup::UpdatePostPopup:
    case HardPopup::ModifyShopPopup:
    case HardPopup::ViewOtherPlayerShopPopup:
    case HardPopup::LeaderboardsPopup:
    case HardPopup::IronmanLeaderboardsPopup:
    case HardPopup::TestUpdateAvailablePopup:
        return true;
    default:
        return false;
    }
}
