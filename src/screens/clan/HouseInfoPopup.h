#pragma once

#include "screens/shop/SkillRequirementEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct Guild;
struct House;

/// The price, requirements and benefits of a clan house, with a button to buy it if it is the next one.
class HouseInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(HouseInfoPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(creditCost) ///< its icon shows whether the clan has enough credits
    WIDGET(boost)
    WIDGET(vaultSpace)
    ROWS(CostRow, costs)
    WIDGET(skillHeading)
    ROWS(SkillRequirementEntry, skills)
    WIDGET(purchase)

public:
    static inline Event<> OnHide;
    static inline Event<> OnPurchaseHouse; ///< emitted before the purchase request is sent

    HouseInfoPopup();

    void Initialize(const House &house);
    void Hide() override;

private:
    void Refresh();
    void ShowBenefits(const Guild &clan);
    void OnPurchaseButtonPressed();

    const House *house = nullptr;
};
