/*
 * Extends the cost tile with the product's description, if there is one.
 */
#include "screens/skilling/UITaskBrewing.h"

#include "data/items/Item.h"

void UITaskBrewing::UpdateText()
{
    UITaskWithCosts::UpdateText();
    if (ItemReward)
        description.SetMarkup(ItemReward->GetLocalizedDescription());
}
