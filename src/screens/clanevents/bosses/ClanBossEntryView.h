#pragma once

#include "screens/clanevents/bosses/ClanBossKillRequirementEntry.h"
#include "screens/clanevents/bosses/ClanBossPartyModifierText.h"
#include "ui/Rows.h"

struct RequestClanBossInfoMessage;

/// A clan boss: its requirements, the modifiers that the clan has bought, and the number of players in the
/// fight.
class ClanBossEntryView : public ViewModel
{
    VIEW_MODEL(ClanBossEntryView)
    WIDGET(title)
    WIDGET(description)
    WIDGET(bossImage)
    ROWS(ClanBossPartyModifierText, modifiers)
    ROWS(ClanBossKillRequirementEntry, killRequirements)
    WIDGET(playersInFight)
    WIDGET(lootInfo)
    WIDGET(buyModifiers)
    WIDGET(enterParty)

public:
    ClanBossEntryView(ViewModel *parent, const ClanBossInfo &bossInfo);

protected:
    void OnShown() override;

private:
    void ShowTexts();
    void OnClanBossInfoReceived(const RequestClanBossInfoMessage &message);
    void UpdatePvmStatRequirements(const OrderedMap<PvmStatType, int> &stats);
    bool RequirementsMet();
    void OnBuyModifiersButtonPressed() const;
    void OnEnterPartyButtonPressed();

    const ClanBossInfo &bossInfo;
    /// The number of players in the fight. Empty until the server has sent it.
    std::optional<int> fighterCount;
};
