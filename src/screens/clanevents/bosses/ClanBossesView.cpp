/*
 * Shows one clan boss at a time, or the party instead while the player is in one. The view of each
 * boss is created once, and UpdateActiveBoss then activates at most one of them.
 */
#include "screens/clanevents/bosses/ClanBossesView.h"

#include "state/clanevents/ClanBossParty.h"

ClanBossesView::ClanBossesView(ViewModel *parent) : ViewModel(parent)
{
    for (const auto &[type, info] : ClanBossDatabase::ClanBossInfos)
        bosses.Add(*info).SetActive(false);
    WhileActive(previousBoss.OnClick, [this] { ChangePage(-1); });
    WhileActive(nextBoss.OnClick, [this] { ChangePage(1); });
    KeepFresh([this] { UpdateActiveBoss(); }, ClanBossParty::OnPartyChanged);
}

void ClanBossesView::ChangePage(int offset)
{
    // Wraps around at both ends: with 4 bosses, going back from index 0 gives (0 + 4 - 1) % 4 = 3.
    // The check avoids a division by zero.
    if (bosses.Size() > 0)
        activeBossIndex = (activeBossIndex + bosses.Size() + size_t(offset)) % bosses.Size();
    UpdateActiveBoss();
}

void ClanBossesView::UpdateActiveBoss()
{
    const bool isInParty = ClanBossParty::Instance().Boss();
    for (size_t i = 0; i < bosses.Size(); ++i)
        bosses[i].SetActive(!isInParty && i == activeBossIndex);
    party.SetActive(isInParty);
    bossIndex.SetText(std::to_string(activeBossIndex + 1) + "/" + std::to_string(bosses.Size()));
}
