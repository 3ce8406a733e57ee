#include "screens/skilling/MissingIngredientsPopup.h"

void MissingIngredientsPopup::Setup(const OrderedMap<const Item *, int> &missing)
{
    items.Fill(missing, [](ItemInfo &row, const auto &entry) {
        const auto &[item, amount] = entry;
        row.Setup(*item, "x" + std::to_string(amount));
    });
    Show();
}
