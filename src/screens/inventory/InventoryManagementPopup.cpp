/*
 * Shows the item categories as a numbered list that the player can reorder, and asks the server to
 * sort by that order. `Open` selects the inventory or the clan vault and fills the list from the
 * saved or the default order. Drags and steps both end in `Move`, which reorders the rows
 * themselves. The rows therefore hold the current order until `GetOrder` reads it for a sort. A
 * sort first has to pass a waiting time, a permission check and a confirmation dialog.
 */
#include "screens/inventory/InventoryManagementPopup.h"

#include <QLineF>

#include <charconv>
#include <sstream>

#include "base/EnumKey.h"
#include "engine/LocalizationManager.h"
#include "engine/Preferences.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

namespace
{
// The value is a comma-separated list of category names. The inventory and the clan vault share
// it.
constexpr std::string_view SavedOrdersKey = "SavedCategoryOrders";
constexpr double SecondsBetweenSorts = 5;

std::vector<ItemCategory> DefaultOrder()
{
    std::vector<ItemCategory> order;
    for (const auto &member : MembersOf<ItemCategory>().All())
        if (const auto category = ItemCategory(member.value); category != ItemCategory::None) {
            order.push_back(category);
            Log::Info("Loaded default category: " + EnumName(category));
        }
    return order;
}

/// Reads a category from its name or its number.
std::optional<ItemCategory> ReadCategory(std::string_view text)
{
    // The text counts as a number only if the parser consumes all of it: "12" is converted to the
    // name of member 12, while "12a" is looked up as a name.
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc() && end == text.data() + text.size())
        text = MembersOf<ItemCategory>().Name(number);
    const auto category = EnumFromName<ItemCategory>(text);
    return category == ItemCategory::None ? std::nullopt : category;
}

std::vector<ItemCategory> ReadSavedOrder()
{
    const auto saved = Preferences::GetString(SavedOrdersKey);
    if (saved.empty())
        return DefaultOrder();
    std::vector<ItemCategory> order;
    std::istringstream parts(saved);
    for (std::string part; std::getline(parts, part, ',');)
        if (const auto category = ReadCategory(part)) {
            order.push_back(*category);
            Log::Info("Loaded saved category: " + EnumName(*category));
        } else {
            Log::Warning("Invalid category: " + part);
        }
    // An order with a category too few or too many is dropped as a whole. If the enum has 6
    // members including `None`, the saved list must yield 5 valid categories.
    if (order.size() + 1 == MembersOf<ItemCategory>().All().size()) // all categories except `None`
        return order;
    Log::Info("Missing categories, setting up default categories instead.");
    return DefaultOrder();
}

// Writes the format that `ReadSavedOrder` splits at the commas. The first name gets no comma, so
// two categories A and B become "A,B".
std::string Join(const std::vector<ItemCategory> &order)
{
    std::string names;
    for (const auto category : order)
        names += (names.empty() ? "" : ",") + EnumName(category);
    return names;
}
} // namespace

ItemCategoryEntry::ItemCategoryEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(title.OnDrag, [this](QPointF pointer) { onDrag(*this, pointer); });
}

void ItemCategoryEntry::Setup(ItemCategory category, int index, DragCallback onDrag)
{
    Category = category;
    this->onDrag = std::move(onDrag);
    UpdateSiblingIndex(index);
}

void ItemCategoryEntry::UpdateSiblingIndex(int index)
{
    // Positions count from 0 in the code but from 1 on the screen, so index 0 is shown as "1. "
    // before the name.
    title.SetText(std::to_string(index + 1) + ". " + Markup::Localized(EnumKey(Category)));
}

InventoryManagementPopup::InventoryManagementPopup()
{
    saveOrder.SetOn(true);
    WhileActive(sort.OnClick, [this] { OnSortButtonPressed(); });
    WhileActive(resetCategories.OnClick, [this] { OnResetCategoriesPressed(); });
    // The vault belongs to the clan, so the popup closes when the membership changes. It stays
    // open for the player's own inventory.
    WhileActive(GuildManager::OnGuildJoinedOrLeft, [this] {
        if (isClanVault)
            Hide();
    });
}

void InventoryManagementPopup::Open(bool clanVault, std::string_view titleKey)
{
    isClanVault = clanVault;
    nextSortAt = 0;
    title.SetText(Markup::Localized(titleKey));
    // Fills the list only at the first opening and after a change of the language. Filling it each time would
    // discard an order that the player has not saved.
    if (const auto language = LocalizationManager::UserLanguage();
        language != std::exchange(shownLanguage, language))
        ShowCategories(ReadSavedOrder());
    Show();
}

void InventoryManagementPopup::ShowCategories(const std::vector<ItemCategory> &order)
{
    // The lambda is mutable because its own counter numbers the entries from 0 as they are filled.
    entries.Fill(order, [this, index = 0](ItemCategoryEntry &entry, ItemCategory category) mutable {
        entry.Setup(category, index++, [this](const ItemCategoryEntry &dragged, QPointF pointer) {
            ReorderEntriesBasedOnPosition(dragged, pointer);
        });
    });
}

std::vector<ItemCategory> InventoryManagementPopup::GetOrder()
{
    std::vector<ItemCategory> order;
    for (const ItemCategoryEntry &entry : entries)
        order.push_back(entry.Category);
    return order;
}

/// Changes the order of the entries when the pointer has dragged an entry past the middle of another one.
void InventoryManagementPopup::ReorderEntriesBasedOnPosition(const ItemCategoryEntry &dragged,
                                                             QPointF pointer)
{
    const auto middleOf = [this](int index) { return entries[size_t(index)].title.Bounds().center(); };
    int from = 0, nearest = -1;
    for (int i = 0; i < int(entries.Size()); ++i)
        if (&entries[size_t(i)] == &dragged)
            from = i;
        else if (nearest < 0 ||
                 QLineF(pointer, middleOf(i)).length() < QLineF(pointer, middleOf(nearest)).length())
            nearest = i;
    const double distancePastMiddle = pointer.y() - middleOf(nearest).y();
    // An entry with a lower index lies above, and y grows downwards, so moving up needs a negative
    // distance and moving down a positive one.
    if (nearest < from ? distancePastMiddle < 0 : distancePastMiddle > 0)
        Move(from, nearest);
}

/// Moves one entry and shifts the entries in between, so that their order stays the same.
void InventoryManagementPopup::Move(int from, int to)
{
    const auto [first, last] = std::minmax(from, to);
    // `step` relies on this check at the ends of the list: a step up from index 0 gives -1 and is
    // ignored.
    if (first < 0 || last >= int(entries.Size()))
        return;
    entries.Move(size_t(from), size_t(to));
    // Only the entries between the two positions have a new number. A move from 4 to 1 renumbers 1
    // to 4.
    for (int i = first; i <= last; ++i)
        entries[size_t(i)].UpdateSiblingIndex(i);
}

void InventoryManagementPopup::OnSortButtonPressed()
{
    if (!IsOpen())
        return;
    if (Clock::Now() < nextSortAt)
        return Popups::ShowError("wait_a_few_seconds");
    if (!MaySort())
        return Popups::ShowError("only_guild_leaders_can_do_this");
    // The waiting time starts in `Sort`, so declining the confirmation does not use it up.
    Popups::Ask("auto_sort_confirmation", [this] { Sort(); }, {.actionKey = "sort_now"});
}

bool InventoryManagementPopup::MaySort() const
{
    return !isClanVault || GuildManager::PlayerIsAdmin();
}

/// Sorts the items of the inventory or the clan vault. Checks the permission for the vault again, because the
/// player may have left the clan while the confirmation dialog was open.
void InventoryManagementPopup::Sort()
{
    if (!MaySort())
        return;
    nextSortAt = Clock::Now() + SecondsBetweenSorts;
    // Reads the order once, so that the order sent to the server and the saved one are the same.
    const auto order = GetOrder();
    NetworkClient::SendAndWait(AutoSortItemsMessage{.OrderedCategories = order, .IsClanVault = isClanVault});
    // With the toggle off, the order saved earlier stays as it is.
    if (saveOrder.IsOn())
        Preferences::SetString(SavedOrdersKey, Join(order));
}

void InventoryManagementPopup::OnResetCategoriesPressed()
{
    // Changes only the list on the screen. The saved order is replaced at the next sort with
    // `saveOrder` on.
    if (IsOpen())
        Popups::Ask("reset_categories_confirmation", [this] { ShowCategories(DefaultOrder()); },
                    {.actionKey = "restore_usual_order"});
}
