/*
 * Shows one shop unlock and carries its purchase from the price button to the server. A click
 * first checks if the purchase is possible and then asks for confirmation; the message is sent
 * from the confirmation's callback. No purchase is recorded here: the price gives way to the
 * purchased mark when `PlayerExterminating::OnStateChanged` fires.
 */
#include "screens/exterminating/ExterminatingShopUnlockEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/ConfirmationPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
// The toggle of each entry reads and writes this one setting.
constexpr auto Setting = PlayerToggleableSetting::ExterminatingAutoComplete;

void Switch(bool on)
{
    PlayerData::Instance().ToggleableSettings.SetSetting(Setting, on);
}
} // namespace

// Keeps a reference to `info`, so the game data must outlive the entry.
ExterminatingShopUnlockEntry::ExterminatingShopUnlockEntry(ViewModel *parent,
                                                           const ExterminatingShopUnlockInfo &info)
    : ViewModel(parent), info(info)
{
    WhileActive(purchase.OnClick, [this] { OnPurchaseButtonPressed(); });
    WhileActive(toggle.OnTurnedOn, [] { Switch(true); });
    WhileActive(toggle.OnTurnedOff, [] { Switch(false); });
    WhileActive(PlayerExterminating::OnStateChanged, [this] { ShowPurchased(); });
    KeepFresh([this] { ShowTexts(); });
}

void ExterminatingShopUnlockEntry::OnShown()
{
    const auto &player = PlayerData::Instance();
    ShowPurchased();
    // Needs both conditions: an item without a toggle, or one not yet bought, shows none.
    toggle.SetVisible(info.HasToggle && player.Exterminating.ItemIsPurchased(info.UnlockType));
    toggle.SetOn(player.ToggleableSettings.GetSettingValue(Setting));
}

void ExterminatingShopUnlockEntry::ShowTexts()
{
    name.SetText(GetLocalizedValue(info.NameLocKey));
    description.SetText(GetLocalizedValue(info.DescriptionLocKey));
    purchase.SetText(GetLocalizedValue("cost_points", NumberFormat::Grouped(info.Cost)));
}

void ExterminatingShopUnlockEntry::ShowPurchased()
{
    const bool isPurchased = PlayerData::Instance().Exterminating.ItemIsPurchased(info.UnlockType);
    // Exactly one of these two is visible.
    purchased.SetVisible(isPurchased);
    purchase.SetVisible(!isPurchased);
}

void ExterminatingShopUnlockEntry::OnPurchaseButtonPressed() const
{
    if (!PlayerData::Instance().Exterminating.CanPurchaseShopUnlock(info.UnlockType, true))
        return;
    // Copies the type into the callback, because the answer may come after this entry is gone, for
    // example when a logout clears the shop.
    auto &question = Popups::Ask("are_you_sure", [type = info.UnlockType] {
        NetworkClient::SendAndWait(BuyExterminatingUnlockMessage{.UnlockType = type});
    });
    question.title.SetMarkup(
        Markup::Localized("exterminating_unlock_question",
                          {Markup::Localized(info.NameLocKey), NumberFormat::Grouped(info.Cost)}));
}
