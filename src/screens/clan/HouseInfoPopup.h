#pragma once

#include "screens/shop/SkillRequirementEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct Guild;
struct House;

/// What a clan's house takes and gives, and the button that buys it when it is the next one.
class HouseInfoPopup : public BaseHardPopup
{
    SCREEN(HouseInfoPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(creditCost) ///< with a tick or a cross
    WIDGET(boost)
    WIDGET(vaultSpace)
    ROWS(CostRow, costs)
    WIDGET(skillHeading)
    ROWS(SkillRequirementEntry, skills)
    WIDGET(purchase)

public:
    static inline Event<> OnHide;
    static inline Event<> OnPurchaseHouse; ///< it has been asked for

    HouseInfoPopup();

    void Initialize(const House &house);
    void Hide() override;

private:
    void Refresh();
    void ShowBenefits(const Guild &clan);
    void OnPurchaseButtonPressed();

    const House *house = nullptr;
};
