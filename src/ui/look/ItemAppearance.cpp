#include "ui/look/ItemAppearance.h"

#include "data/items/Item.h"
#include "ui/Widget.h"

namespace
{
/// Returns the name of an enumerator, or an empty string for a value that only newer game data contains.
template<size_t Count>
std::string_view NameOf(const std::string_view (&names)[Count], auto value)
{
    return size_t(value) < Count ? names[size_t(value)] : "";
}
} // namespace

void ItemAppearance::ShowIcon(Widget &widget, const Item &item)
{
    if (widget.IconPalette() != IconPalette(item))
        widget.SetIcon({}); // avoids painting the old picture in the new colours
    widget.SetIconPalette(IconPalette(item));
    widget.SetIcon(item.GetSpritePath());
}

void ItemAppearance::ShowName(Widget &widget, const Item &item, bool isOwnItem)
{
    widget.SetMarkup(item.GetLocalizedName(isOwnItem));
    widget.SetColor(Grade(item));
}

void ItemAppearance::ShowInSlot(Widget &widget, const Item *item)
{
    if (item) {
        ShowIcon(widget, *item);
    } else {
        widget.SetIcon({});
        widget.SetIconPalette({});
    }
    widget.SetColor(item ? Grade(*item) : "");
}

std::string_view ItemAppearance::IconPalette(const Item &item)
{
    return NameOf({"", "ember", "frost", "heather", "leaf"}, item.CosmeticScrollEffect);
}

std::string_view ItemAppearance::Grade(const Item &item)
{
    if (item.ScrollType != EnchantmentScrollType::None)
        return NameOf({"", "common", "rare", "exceptional"}, item.ScrollType);
    return NameOf({"", "", "refined", "great", "elite", "superior", "outstanding", "godlike", "otherworldly"},
                  item.WeaponType);
}
