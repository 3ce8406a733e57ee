#include "ui/widgets/CostRow.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/Item.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/look/ItemAppearance.h"

void CostRow::ShowWithOwned(const Item &item, std::int64_t required, std::int64_t owned)
{
    picture.SetIcon({});
    mark.SetIcon({});
    label.SetMarkup(item.GetLocalizedName(true) + LocalizationManager::Colon() +
                    NumberFormat::Grouped(required) + " (" + NumberFormat::Grouped(owned) + ")");
    label.SetColor(owned < required ? GraphicalAssets::NegativeColourBright
                                    : GraphicalAssets::PositiveColourBright);
}

void CostRow::ShowByName(const Item &item, std::int64_t required, bool enough)
{
    picture.SetIcon({});
    Show(item.GetLocalizedName(true) + LocalizationManager::Colon() + NumberFormat::Grouped(required),
         enough);
}

void CostRow::ShowByPicture(const Item &item, std::int64_t required, bool enough)
{
    ItemAppearance::ShowIcon(picture, item);
    picture.SetMarkup(item.GetLocalizedName(true));
    Show(NumericExtensions::ToKMB(required), enough);
}

void CostRow::ShowLevel(Skill skill, int required, bool reached)
{
    picture.SetIcon(SkillManager::GetIconName(skill));
    picture.SetIconPalette({});
    picture.SetMarkup(SkillManager::GetLocalizedName(skill));
    Show(std::to_string(required), reached);
}

void CostRow::Show(const std::string &text, bool enough)
{
    label.SetMarkup(text);
    label.SetColor(enough ? GraphicalAssets::PositiveColourBright : GraphicalAssets::NegativeColour);
    mark.SetIcon(enough ? "tick" : "cross");
}
