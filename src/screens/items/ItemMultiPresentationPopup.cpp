#include "screens/items/ItemMultiPresentationPopup.h"

#include "ui/look/ItemAppearance.h"

void ItemMultiPresentationPopup::Setup(const std::vector<ItemStack> &items, const Item &sourceItem,
                                       std::string_view title, std::string_view description)
{
    this->items.Fill(items);
    this->title.SetMarkup(title);
    this->description.SetMarkup(description);
    ItemAppearance::ShowIcon(image, sourceItem);
    Show();
}
