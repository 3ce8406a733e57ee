#include "screens/skilling/MissingIngredientsPopup.h"

void MissingIngredientsPopup::Setup(const OrderedMap<const Item *, int> &missing)
{
    items.Clear();
    for (const auto &[item, amount] : missing)
        items.Add().Setup(*item, "x" + std::to_string(amount));
    Show();
}
