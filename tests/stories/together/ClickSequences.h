#pragma once

#include "ui/navigation/Content.h"

/// Clicks that open a screen. Random clicks would hardly ever open it.
struct ClickSequence {
    Content Page;
    /// The widgets to click, separated by spaces:
    ///
    /// - `LootPopup.collect` is the widget `collect` of that popup.
    /// - `LootPopup.` is a random widget of that popup.
    /// - `HeaderButton.button:Quests` is a button whose text begins with "Quests".
    /// - `PartyRecruiting.username=Tjark` types "Tjark" into a text field.
    const char *Clicks;
};

constexpr ClickSequence ClickSequences[] = {
    {Content::Inventory, "ItemSlotTile.square InventoryItemInteractionPopup. ConfirmationPopup.accept"},
    {Content::Inventory,
     "ItemSlotTile.square InventoryItemInteractionPopup.amount InventoryItemInteractionPopup."},
    {Content::Inventory, "ItemSlotTile.square InventoryItemInteractionPopup.activate ItemSlotTile.square "
                         "CosmeticItemCreationPopup.proceed"},
    {Content::Inventory, "ItemSlotTile.square InventoryItemInteractionPopup.sendToPlayer "
                         "SendItemToPlayerPopup.username=Sunniva SendItemToPlayerPopup.send"},
    {Content::Mining, "InventorySearch.query=chest InventorySearch.search ItemSlotTile.square "
                      "InventoryItemInteractionPopup.open"},
    {Content::Mining, "InventorySearch.query=draught InventorySearch.search ItemSlotTile.square "
                      "InventoryItemInteractionPopup.drink"},
    {Content::Mining, "InventorySearch.query=steak InventorySearch.search ItemSlotTile.square "
                      "InventoryItemInteractionPopup.eat"},
    {Content::Mining, "InventorySearch.query=gemstone InventorySearch.search ItemSlotTile.square "
                      "InventoryItemInteractionPopup.breakGemstones ConfirmationPopup.accept"},
    {Content::Mining, "InventorySearch.reset"},
    {Content::Inventory, "ItemSlotTile.square InventoryItemInteractionPopup.sendToVault ConfirmationPopup."},
    {Content::Inventory, "InventoryGrid.sort InventoryManagementPopup.sort"},
    {Content::HomePage, "ProfilePanel.openWithdrawalBox ClaimableItemEntry. ConfirmationPopup.accept"},
    {Content::HomePage, "ProfilePanel.openWithdrawalBox ItemWithdrawal"},
    {Content::Inventory,
     "QuickLoadouts.edit LoadoutsPopup.useEquipped LoadoutsPopup.save LoadoutsPopup.equip"},
    {Content::Inventory, "QuickLoadouts.edit LoadoutsPopup.configure LoadoutAutoConfigEntry.dropdown"},
    {Content::Inventory, "QuickLoadouts.dropdown"},
    {Content::Inventory, "PanelTab.button EquipmentPetEntry.entry PetTaskDropdown.tasks"},
    {Content::Inventory,
     "PanelTab.button EquipmentPetEntry.entry:<b>Fletch EquipmentSelectedCombatPetInfo.upgrade "
     "CombatPetUpgradePopup.upgrade CombatPetUpgradeConfirmationPopup.confirm"},
    {Content::Crafting, "UITaskWithCosts.button WeaponUpgradeEntry. WeaponUpgradePopup.confirm"},
    {Content::Enchanting,
     "EnchantmentScrollRow.scroll EnchantableItemEntry.button EnchantmentCreationPopup."},

    {Content::PlayerMarket, "MarketFrontPage.createSellOffer ItemSuggestionPanel.query=ore "
                            "ItemSuggestionEntry.name PlayerMarketOffer.price=4 PlayerMarketOffer.confirm"},
    {Content::PlayerMarket,
     "MarketFrontPage.createSellOffer ItemSuggestionPanel.query=log ItemSuggestionEntry.name "
     "PlayerMarketOffer.price=9000 PlayerMarketOffer.confirm OfferEntry.item "
     "ViewPlayerMarketOfferPopup.abort ConfirmationPopup.accept ViewPlayerMarketOfferPopup.collect"},
    {Content::PlayerMarket, "MarketFrontPage.createBuyOffer ItemSuggestionPanel.query=ore "
                            "ItemSuggestionEntry.name PlayerMarketOffer.price=4 PlayerMarketOffer.confirm"},
    {Content::PlayerMarket, "OfferEntry.item ViewPlayerMarketOfferPopup. ConfirmationPopup.accept"},
    {Content::PlayerMarket, "MarketFrontPage.collectAll"},
    {Content::PlayerMarket, "PlayerMarketOffer.abort"},
    {Content::PlayerMarket,
     "ShopButtons.offerItem ShopItemSelectionPopup.filter=tin ShopPseudoInventoryItem.item "
     "ShopItemSelectionPopup.price=7 ShopItemSelectionPopup.proceed ConfirmationPopup.accept"},
    {Content::PlayerMarket,
     "ShopButtons.offerItem ShopItemSelectionPopup.filter=iron ShopPseudoInventoryItem.item "
     "ShopItemSelectionPopup.price=7 ShopItemSelectionPopup.proceed ConfirmationPopup.accept "
     "ShopManagentItemSlotEntry.item:Iron ConfirmationPopup.accept"},
    {Content::PlayerMarket,
     "ShopButtons.ownShop ShopManagentItemSlotEntry.item:Tin ConfirmationPopup.accept"},
    {Content::PlayerMarket, "ShopButtons.visitShop GenericInputFieldPopup.input=Sunniva "
                            "GenericInputFieldPopup.confirm ShopManagentItemSlotEntry.item "
                            "PurchasePlayerShopItemPopup.purchase ConfirmationPopup.accept"},
    {Content::LocalMarket, "ShopEntry.button ShopPurchaseConfirmationPopup.confirm"},

    {Content::HomePage, "HeaderButton.button:Quests QuestEntry.claim"},
    {Content::HomePage, "HeaderButton.button:Quests QuestEntry.button SelectedQuestInfo.reroll "
                        "ConfirmationPopup.accept"},
    {Content::HomePage, "HeaderButton.button:Quests QuestEntry.button SelectedQuestInfo.begin "
                        "QuickStartOption. QuestQuickStartPopup.confirm"},
    {Content::HomePage, "HeaderButton.button:Festival HolidayEventPopup.purchaseWithGold "
                        "HolidayEventPurchaseCurrencyPopup.gold=1 "
                        "HolidayEventPurchaseCurrencyPopup.purchase ConfirmationPopup.accept"},
    {Content::HomePage,
     "HeaderButton.button:Festival HolidayEventPopup.donate "
     "HolidayEventDonationPopup.amount=10000 HolidayEventDonationPopup.donate ConfirmationPopup.accept"},
    {Content::HomePage, "HeaderButton.button:Festival HolidayEventPopup.banked "
                        "HolidayEventGainedExperiencePopup.claim"},

    {Content::Combat, "UITaskCombat.button:Griffin ConfirmationPopup.accept"},
    {Content::Exterminating, "UITaskExterminating.getAssignment ConfirmationPopup.accept"},
    {Content::Exterminating, "ExterminatingContentPage.shop ExterminatingShopUnlockEntry.purchase "
                             "ConfirmationPopup.accept"},

    {Content::Combat, "UITaskCombat.button:Bog GroupLobby.createGroup PartyRecruiting.username=Tjark "
                      "PartyRecruiting.invite"},
    {Content::Combat, "PartyRecruiting.openLobby"},
    {Content::Combat, "CombatContentPage.viewOpenLobbies OpenLobbyEntry.apply"},
    {Content::Combat, "PartyRecruiting.applications GroupApplicantEntry.button ConfirmationPopup."},
    {Content::Raids, "RaidMenuPage.gather PartyRecruiting.username=Torvald PartyRecruiting.invite"},
    {Content::Raids, "RaidsContentPage.viewOpenLobbies OpenLobbyEntry.apply"},

    {Content::Guild, "ItemSlotTile.square VaultItemInteractionPopup.withdraw"},
    {Content::Guild, "GuildVaultUI.manage InventoryManagementPopup.sort"},
    {Content::Guild, "GuildQuestItem.button QuestItemInteractionPopup.contribute"},
    {Content::Guild, "ClanUpgradeEntry.button ShopPurchaseConfirmationPopup.confirm"},
    {Content::Guild, "GuildHouse.upgrade GuildHouseEntry.button HouseInfoPopup.purchase "
                     "ConfirmationPopup.accept"},
    {Content::Guild, "GuildMemberEntry.button GuildMemberPopup. ConfirmationPopup.accept"},
    {Content::Guild, "ClanPanel.invitedName=Halvard ClanPanel.invite"},
    {Content::Guild, "ClanPanel.bulletinBoard ClanBulletinPopup.edit ClanBulletinPopup.messageInput "
                     "ClanBulletinPopup.save"},
    {Content::Guild, "GuildApplicationInstance.button ConfirmationPopup."},
    {Content::Guild, "GuildManagementUI."},
    {Content::Guild, "ClanBossesView.nextBoss ClanBossEntryView.buyModifiers "
                     "ClanBossModifierTierEntry.purchase ConfirmationPopup.accept"},
    {Content::Guild, "NoClanPanel.clanName=Nightwatch NoClanPanel.create ConfirmationPopup.accept"},
    {Content::Guild, "ClanPanel.leave ConfirmationPopup.accept"},
    {Content::Guild, "NoClanPanel.invitations ClanInvitationEntry.accept"},
};

/// Commands for the server's console: actions of bots, and events that happen without the player.
constexpr const char *ServerEvents[] = {
    "group Torvald invite Ann bog_wisp",
    "group Torvald kick Ann",
    "group Sunniva apply Ann",
    "raid Runa invite Ann reckoning",
    "raid Runa invite Ann citadel",
    "raid Runa kick Ann",
    "raid Halvard apply Ann",
    "raidrun Ann battle",
    "raidrun Ann win",
    "raidrun Ann lose",
    "raidrun Ann item bronze_bar 50",
    "event-party Signe Gathering",
    "event-party Signe Crafting",
    "event-party Signe CombatBigLootDaily",
    "event-invite Signe",
    "event-start Signe",
    "event-leave Signe",
    "event-end Ann",
    "event-reset Ann",
    "error Ann DailyEventsAlreadyCompleted",
    "event-offer mining 5",
    "boss Tjark party MalignantSpider",
    "boss Tjark invite",
    "boss Tjark start",
    "boss Tjark leave",
    "boss-health Ann 1",
    "boss-reset Ann",
    "clan-invite Sunniva Ann",
    "clan-join Ann Lanternkeepers deputy",
    "clan-kick Signe Ann",
    "clan-promote Signe Ann",
    "clan-apply Halvard Lanternkeepers",
    "clan-apply Halvard Nightwatch",
    "clan-leave Halvard",
    "clan-credits Lanternkeepers 500000",
    "clan-quests Lanternkeepers",
    "market-send Torvald Ann copper_ore 20",
    "market-shop Torvald Ann tin_ore 1",
    "market-offer Torvald sells copper_ore 30 2",
    "market-offer Sunniva buys copper_ore 30 4",
    "boost Ann 60",
    "assign Ann thorn_boar 3",
    "points Ann 200",
    "health Ann 20",
    "quest Ann ListItem",
    "finish Ann ListItem",
    "holiday-drop Ann 20000",
    "holiday-donate Sunniva 10",
    "say Signe general hello",
    "say Signe clan_private hello",
    "whisper Runa Ann hello",
    "endfight Ann",
    "chest Ann 700",
    "give Ann gold 5000",
};
