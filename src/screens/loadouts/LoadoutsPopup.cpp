/*
 * Edits one loadout at a time with two copies: `saved` is the state last received from the server,
 * and `edited` is what the player changes. Setup or a choice in the dropdown requests a loadout,
 * and OnNewLoadoutReceived fills both copies. Edits to items pass through Change, and Refresh then
 * derives the figure and the usable buttons from the difference between the copies. A save leaves
 * `saved` untouched until OnLoadoutSaveSuccessful reports it.
 */
#include "screens/loadouts/LoadoutsPopup.h"

#include "data/loadouts/LoadoutRules.h"
#include "messages/ItemMessages.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItems;

namespace
{
/// Returns the items that can be equipped, with their amounts. Items in the inventory come first.
std::vector<std::pair<const Item *, std::int64_t>> FindEquippableItems()
{
    const auto &player = PlayerData::Instance();
    std::vector<std::pair<const Item *, std::int64_t>> equippables;
    for (const auto *item : player.Inventory.GetInventoryItems())
        if (item->EquipmentSlot != EquipmentSlot::None)
            equippables.emplace_back(item, player.Inventory.GetItemAmount(item->ItemId));
    for (const auto *item : player.Equipment.GetEquippedItems()) {
        const int amount = player.Equipment.Worn().AmountOf(*item);
        // An item that is both carried and worn gets one entry with the sum: 100 carried and 20
        // worn give 120.
        const auto carried = std::ranges::find(
            equippables, item->ItemId, [](const auto &equippable) { return equippable.first->ItemId; });
        if (carried == equippables.end())
            equippables.emplace_back(item, amount);
        else
            carried->second += amount;
    }
    return equippables;
}
} // namespace

LoadoutsPopup::LoadoutsPopup()
{
    WhileActive(NetworkClient::OnLoadoutMessageReceived,
                [this](const auto &message) { OnNewLoadoutReceived(message); });
    WhileActive(PlayerLoadouts::OnSaved, [this](const auto &save) { OnLoadoutSaveSuccessful(save); });
    WhileActive(dropdown.OnSelect, [this](int index) { OnDropdownItemClicked(index); });
    for (auto &slotTile : figure.slotTiles)
        WhileActive(slotTile.OnItemClicked, [this](const auto &clicked) { RemoveItem(clicked); });
    // Typing a name counts as an edit, so a response that is still on its way may no longer
    // overwrite it.
    WhileActive(name.OnEdit, [this] {
        awaitsLoadout = false;
        Refresh();
    });
    WhileActive(name.OnSubmit, [this] { OnSaveButtonPressed(); });
    WhileActive(save.OnClick, [this] { OnSaveButtonPressed(); });
    WhileActive(discard.OnClick, [this] { OnDiscardButtonPressed(); });
    WhileActive(equip.OnClick, [this] { EquipCurrentLoadout(); });
    WhileActive(useEquipped.OnClick, [this] { ReplaceWithEquippedItems(); });
    WhileActive(configure.OnClick, [] { Popups::Open<LoadoutsTaskConfigurationPopup>(); });
}

void LoadoutsPopup::Setup()
{
    ResetEditor();
    dropdown.SetupDropdown();
    dropdown.Select(activeIndex);
    // The tiles are collected once per opening and are not updated while the popup stays open.
    ShowItems();
    Refresh();
    Show();
    awaitsLoadout = true;
    // Names no index; the editor takes over the index that comes with the response.
    NetworkClient::SendData(RequestLoadoutMessage{.InitialRequest = true});
}

void LoadoutsPopup::Hide()
{
    if (!IsOpen() || !UnsavedChangesExistInCurrentLoadout())
        return BaseHardPopup::Hide();
    // A second attempt to close while the question is open must not ask again.
    if (PopupManager::Instance().PopupIsActive(HardPopup::ConfirmationPopup))
        return;
    Log::Info("Unsaved changes exist in current loadout, showing confirmation popup");
    // Calls the base method directly, because this method would find the same unsaved changes and
    // ask once more.
    Popups::Ask("loadout_unsaved_changes", [this] { BaseHardPopup::Hide(); },
                {.actionKey = "discard", .dangerous = true});
}

void LoadoutsPopup::ResetState()
{
    ResetEditor();
    items.Clear();
    dropdown.Clear();
}

void LoadoutsPopup::ResetEditor()
{
    activeIndex = 0;
    isLoaded = awaitsLoadout = false;
    saved = edited = {};
    name.SetText("");
}

bool LoadoutsPopup::UnsavedChangesExistInCurrentLoadout() const
{
    // Before a loadout has arrived there is nothing to lose, so the result is false and the saved
    // name is not looked up.
    return isLoaded && (saved != edited || name.Text() != SavedName());
}

void LoadoutsPopup::OnNewLoadoutReceived(const SendLoadoutMessage &message)
{
    // Ignores a response that arrives when the player is already editing another loadout.
    if (!awaitsLoadout && UnsavedChangesExistInCurrentLoadout())
        return Log::Info("A loadout has come too late to be shown");
    // Must be set before SavedName is called below, which looks up the name by this index.
    activeIndex = message.Index;
    Log::Info("Setting equipment for active loadout: " + std::to_string(activeIndex));
    isLoaded = true;
    awaitsLoadout = false;
    saved = {};
    for (const auto *item : GetItems(message.ItemIds))
        saved.PutOn(*item);
    // Starts with equal copies, so save and discard stay disabled until the player changes
    // something.
    edited = saved;
    dropdown.SetupDropdown();
    dropdown.Select(activeIndex);
    name.SetText(SavedName());
    Refresh();
}

void LoadoutsPopup::OnLoadoutSaveSuccessful(const LoadoutSave &save)
{
    // A save of another loadout only updates the names in the dropdown.
    if (isLoaded && save.Index == activeIndex) {
        // Leaves `edited` alone, so changes made after the save was sent still count as unsaved.
        saved.ItemIds = save.ItemIds;
        // If the player has typed on in the meantime, the new text stays.
        if (name.Text() == save.Name)
            name.SetText(SavedName()); // The server replaces an empty name with the default one.
    }
    dropdown.SetupDropdown();
    Refresh();
}

void LoadoutsPopup::OnDropdownItemClicked(int index)
{
    // The dropdown still shows the active loadout after a click, so nothing has to be undone here
    // or when the player declines the question below.
    if (index == activeIndex)
        return;
    if (!UnsavedChangesExistInCurrentLoadout())
        return Request(index);
    Log::Info("Unsaved changes exist in current loadout");
    Popups::Ask("loadout_unsaved_changes", [this, index] { Request(index); },
                {.actionKey = "discard", .dangerous = true});
}

void LoadoutsPopup::Request(int index)
{
    // Lets the response replace changes that the player has agreed to discard, because they stay
    // in `edited` until it arrives.
    awaitsLoadout = true;
    NetworkClient::SendAndWait(RequestLoadoutMessage{.Index = std::uint8_t(index)});
}

void LoadoutsPopup::AddItem(const Item &item)
{
    if (!PlayerEquipment::CheckLevelFor(item))
        return;
    // Collects all changes in a copy, so that Change applies them in one step and refreshes once.
    auto changed = edited;
    for (const auto *displaced : edited.FindReplacedItems(item))
        changed.TakeOff(*displaced);
    changed.PutOn(item);
    Change(changed);
}

void LoadoutsPopup::RemoveItem(const UIEquipmentSlot &slotTile)
{
    // A click on an empty slot has no effect.
    if (!slotTile.Item())
        return;
    auto changed = edited;
    changed.TakeOff(*slotTile.Item());
    Change(changed);
}

void LoadoutsPopup::ReplaceWithEquippedItems()
{
    // Changes only the edited copy, so it can be discarded like any other edit.
    Change({.ItemIds = PlayerData::Instance().Equipment.Worn().ItemIds});
}

void LoadoutsPopup::Change(WornItems changed)
{
    // Refresh does not disable the tiles and slots, so clicks on them before a loadout has arrived
    // are dropped here.
    if (!isLoaded)
        return;
    edited = std::move(changed);
    // From now on, a late response must not replace the edit.
    awaitsLoadout = false;
    Refresh();
}

void LoadoutsPopup::OnSaveButtonPressed()
{
    // Can happen although the button is disabled, because submitting the name field leads here
    // too.
    if (!UnsavedChangesExistInCurrentLoadout())
        return Popups::ShowLocalized("loadout_no_changes_to_save");
    if (LoadoutRules::IsTooLong(name.Text()))
        return Popups::ShowError("loadout_name_too_long");
    // Items that are no longer owned stop the save, and the player is shown which ones they are.
    if (const auto lost = LoadoutRules::FindItemsNoLongerOwned(edited.ItemIds); !lost.empty())
        return PlayerLoadouts::ShowLostItems(lost);
    PlayerData::Instance().Loadouts.Save({activeIndex, edited.ItemIds, name.Text()});
}

void LoadoutsPopup::OnDiscardButtonPressed()
{
    const auto discardChanges = [this] {
        Log::Info("Discarded " + name.Text() + " loadout at index " + std::to_string(activeIndex));
        // Restores the name before Change, whose Refresh compares the name and would otherwise
        // still find a difference.
        name.SetText(SavedName());
        Change(saved);
    };
    Popups::Ask("discard_loadout_confirmation", discardChanges, {.actionKey = "discard", .dangerous = true});
}

void LoadoutsPopup::EquipCurrentLoadout()
{
    // The request below carries only the index, so unsaved edits would not be part of it.
    if (UnsavedChangesExistInCurrentLoadout())
        Popups::ShowError("save_loadout_before_equip");
    else if (PlayerData::Instance().Equipment.EquippedItemsMatchListOfItems(GetItems(saved.ItemIds)))
        Popups::ShowError("loadout_already_equipped");
    else
        InventoryRequests::EquipLoadout(activeIndex);
}

const std::string &LoadoutsPopup::SavedName() const
{
    // Throws std::out_of_range if there is no name for the active index.
    return PlayerData::Instance().Loadouts.LoadoutNames.at(size_t(activeIndex));
}

void LoadoutsPopup::ShowItems()
{
    const std::function<void(const Item &)> choose = [this](const Item &item) { AddItem(item); };
    items.Fill(
        FindEquippableItems(),
        [](auto &tile, const auto &equippable) { tile.SetupItem(equippable.first, equippable.second, true); },
        choose);
}

void LoadoutsPopup::Refresh()
{
    for (auto &slotTile : figure.slotTiles)
        slotTile.SetItemSprite(edited.In(slotTile.SlotOfItems()), 1);
    for (Widget *control : std::initializer_list<Widget *>{&dropdown, &name, &useEquipped, &configure})
        control->SetInteractable(isLoaded);
    // Once a loadout is loaded, either save and discard are enabled or equip is, never both.
    // Before that, all three are disabled.
    const bool isChanged = UnsavedChangesExistInCurrentLoadout();
    save.SetInteractable(isChanged);
    discard.SetInteractable(isChanged);
    equip.SetInteractable(isLoaded && !isChanged);
}
