#include "screens/items/InventoryItemInteractionPopup.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemUse.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/navigation/TutorialState.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

InventoryItemInteractionPopup::InventoryItemInteractionPopup()
{
    ConnectAction(activate, ItemActions::Activate);
    ConnectAction(equip, ItemActions::Equip);
    ConnectAction(eat, ItemActions::Eat);
    ConnectAction(drink, ItemActions::Drink);
    ConnectAction(open, ItemActions::OpenTreasureChest);
    ConnectAction(breakGemstones, ItemActions::BreakGemstones);
    ConnectAction(readEnchantments, ItemActions::ReadEnchantments);
    ConnectAction(sell, ItemActions::Sell);
    ConnectAction(removeCosmeticEffect, ItemActions::RemoveCosmeticEffect);
    ConnectAction(listForSale, ItemActions::ListForSale);
    ConnectAction(sendToPlayer, ItemActions::SendToPlayer);
    ConnectAction(sendToVault, ItemActions::SendToClan);
    WhileActive(amount.OnChange, [this] { Refresh(); });
    WhileActive(PlayerInventory::OnInventoryUpdated, [this] { OnInventoryUpdated(); });
    // Equipment and potions change how much food heals and what items sell for.
    KeepFresh([this] { Refresh(); }, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem,
              PlayerPotions::OnPotionEffectsModified, PlayerData::OnHealthChanged);
}

void InventoryItemInteractionPopup::Initialize(const Item &item, QRectF itemImagePosition)
{
    this->item = &item;
    this->itemImagePosition = itemImagePosition;
    const auto owned = PlayerData::Instance().GetItemAmount(item.ItemId);
    // In the tutorial, the player has to equip all arrows. So the whole stack is selected, and the popup
    // cannot be closed.
    const bool tutorialIsCompleted = TutorialState::IsCompleted();
    amount.Setup(AmountPicker::InventoryRules, {.Max = owned}, tutorialIsCompleted ? 1 : owned);
    amount.SetVisible(owned > 1);
    close.SetInteractable(tutorialIsCompleted);
    CanCloseWithEsc = tutorialIsCompleted;
    ShowButtons();
    Refresh();
    Show();
    info.Setup(item, 0.15);
}

void InventoryItemInteractionPopup::Shake()
{
    CancelPreviousAndStart(TweeningGlobals::Shake(window, 0.4, 5, 10));
}

void InventoryItemInteractionPopup::ConnectAction(Widget &button, void (*act)(const ItemActions::Selection &))
{
    // Ignores clicks during the closing animation, because the player may no longer have the item.
    WhileActive(button.OnClick, [this, act] {
        if (IsOpen() && amount.Amount() > 0)
            act({*item, int(amount.Amount()), itemImagePosition});
    });
}

void InventoryItemInteractionPopup::ShowButtons()
{
    const bool isGold = item->ItemId == ItemDatabase::GOLD_ITEM_ID;
    const bool isTradeable = !item->CanNotBeTraded;
    const bool mayTrade = PlayerData::Instance().GameMode != GameMode::Ironman;
    const auto activation = item->ActivatableType;
    activate.SetVisible(activation == ItemActivatableType::WeaponEffect ||
                        activation == ItemActivatableType::BossPage);
    equip.SetVisible(item->EquipmentSlot != EquipmentSlot::None);
    eat.SetVisible(item->HealthAppliedOnConsume > 0);
    drink.SetVisible(item->PotionType != PotionType::None);
    open.SetVisible(activation == ItemActivatableType::TreasureChest);
    breakGemstones.SetVisible(item->Name.find("gemstone") != std::string::npos);
    breakGemstones.SetInteractable(ItemUse::FindTaskOfGemstone(*item) != nullptr);
    readEnchantments.SetVisible(item->EnchantingSkillType != Skill::None);
    sell.SetVisible(!item->CanNotBeSoldToGameShop);
    removeCosmeticEffect.SetVisible(item->IsCosmeticVariant());
    listForSale.SetVisible(isTradeable && mayTrade && !isGold);
    sendToPlayer.SetVisible((isTradeable || isGold) && mayTrade);
    sendToVault.SetVisible(ItemUse::FitsIntoClanVault(*item));
}

void InventoryItemInteractionPopup::OnInventoryUpdated()
{
    const auto owned = PlayerData::Instance().GetItemAmount(item->ItemId);
    if (owned <= 0)
        return Close();
    amount.SetLimits({.Max = owned});
    Refresh();
}

void InventoryItemInteractionPopup::Refresh()
{
    ItemAppearance::ShowName(nameText, *item);
    const auto &player = PlayerData::Instance();
    const auto owned = player.GetItemAmount(item->ItemId);
    info.image.SetText(NumericExtensions::ToKMB(owned));
    // Shows the selected amount, so that the player does not equip a single arrow by mistake.
    equip.SetMarkup(
        Markup::Localized(item->EquipmentSlot == EquipmentSlot::Pet ? "equip_pet" : "equip") +
        (amount.Amount() < owned ? " (" + Grouped(amount.Amount()) + " / " + Grouped(owned) + ")" : ""));
    eat.SetMarkup(Markup::Localized("eat", {item->GetHealing()}));
    eat.SetInteractable(player.CurrentHealth() < player.MaxHealth());
    const auto price = ItemUse::GetPrice(*item, int(amount.Amount()));
    sell.SetMarkup(price > ItemUse::MaxGoldForSale
                       ? Markup::TrustedText("-")
                       : Markup::Localized("sell_for", {NumericExtensions::ToKMB(price)}));
}
