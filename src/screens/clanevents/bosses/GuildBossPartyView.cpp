/*
 * Shows the clan boss party that the player has joined and passes the button clicks on to
 * `ClanBossParty`. `Refresh` copies the boss, its levels for the player's game mode and the
 * participants into the widgets. It is registered for party and member changes, so the click
 * handlers don't update any widgets themselves.
 */
#include "screens/clanevents/bosses/GuildBossPartyView.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"
#include "screens/combat/MonsterTexts.h"
#include "state/clan/GuildListener.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"

GuildBossPartyView::GuildBossPartyView(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(buyModifiers.OnClick, [] {
        // Does nothing if the party has just ended. This view is hidden one frame later, so the player may
        // still click the button.
        if (const auto *boss = ClanBossParty::Instance().Boss())
            Popups::Open<ClanBossModifiersPopup>(*boss);
    });
    WhileActive(inviteClan.OnClick, [] { ClanBossParty::Instance().InviteClan(); });
    WhileActive(startFight.OnClick, [] { ClanBossParty::Start(); });
    WhileActive(leaveParty.OnClick, [] { ClanBossParty::Instance().Leave(); });
    KeepFresh([this] { Refresh(); }, ClanBossParty::OnPartyChanged, GuildListener::OnMembersChanged);
}

void GuildBossPartyView::Refresh()
{
    using LocalizationManager::GetLocalizedValue;
    const auto &party = ClanBossParty::Instance();
    const auto *boss = party.Boss();
    // Without a boss the widgets keep their last contents, and the code below can dereference the
    // pointer.
    if (!boss)
        return;
    const auto monster = boss->CombatStatsToJobTask(PlayerData::Instance().GameMode);
    title.SetText(GetLocalizedValue(boss->BossNameLocalizationKey));
    description.SetText(GetLocalizedValue(boss->LongDescriptionLocalizationKey));
    bossImage.SetIcon("Combat/" + boss->BossNameLocalizationKey);
    weakness.SetText(MonsterTexts::DescribeWeakness(boss->AttackStyleWeakness));
    MonsterTexts::ShowLevels(monster, {&rigour, &strength, &defence, &health, &archery, &magic});
    // Must follow `ShowLevels`, which is also given the health widget, so that the grouped number
    // is the text that stays.
    health.SetText(NumberFormat::Grouped(monster.EnemyHealth));
    // A boss with no modifier options has nothing to buy, so the button is hidden.
    buyModifiers.SetVisible(!boss->ModifierOptions.empty());
    members.Fill(party.Participants());
}
