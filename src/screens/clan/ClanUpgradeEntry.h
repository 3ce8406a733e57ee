#pragma once

#include "screens/shop/SkillRequirementEntry.h"
#include "ui/Rows.h"

struct Upgrade;

/// An upgrade that a clan can buy, with its price and requirements.
class ClanUpgradeEntry : public ViewModel
{
    VIEW_MODEL(ClanUpgradeEntry)
    WIDGET(button) ///< shows the price in clan credits
    WIDGET(icon)
    WIDGET(nameText)
    WIDGET(description)
    WIDGET(purchased)
    WIDGET(notForIronmen)
    ROWS(SkillRequirementEntry, skills)
    ROWS(CostRow, items)

public:
    explicit ClanUpgradeEntry(ViewModel *parent);

    void Setup(const Upgrade &upgrade);

private:
    void OnButtonPress() const;

    const Upgrade *upgrade = nullptr;
};
