#include "screens/raids/run/RaidScreen.h"

#include "data/items/ItemDatabase.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "messages/RaidMessages.h"
#include "screens/raids/popups/RaidNodesPopup.h"
#include "screens/raids/popups/RaidSummaryPopup.h"
#include "session/NetworkClient.h"
#include "state/raids/RaidManager.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedTimerWithTwoValues;

RaidScreen::RaidScreen(ViewModel *parent, GameFrame &frame) : ActivityView(parent, frame)
{
    for (ViewModel *part : std::initializer_list<ViewModel *>{&activityList, &equipment, &battle, &citadel})
        part->SetActive(false); // Hidden until the phase is known.
    subscriptions.Subscribe(RaidManager::OnRaidBegan, [this] { ReplaceGameFrame(); });
    subscriptions.Subscribe(RaidManager::OnRaidEnded, [this] { OnEnd(); });
    subscriptions.Subscribe(RaidManager::OnRaidWon,
                            [](const RunningRaid &raid, const RaidManager::Rewards &rewards) {
                                Popups::Open<RaidSummaryPopup>(raid, rewards);
                            });

    WhileActive(showPhases.OnClick, [] { Popups::Open<RaidNodesPopup>(); });
    WhileActive(leave.OnClick, [] {
        Popups::Ask("are_you_sure", [] { NetworkClient::SendData(LeaveRaidLobbyMessage()); },
                    {.actionKey = "leave_raid", .dangerous = true});
    });
    KeepFresh([this] { ShowPhase(); }, RaidManager::OnNodeChanged);
    KeepFresh([this] { ShowTitle(); }, RaidManager::OnNodeChanged, RaidManager::OnEnemyHit);
    KeepFresh([this] { ShowMembers(); }, RaidManager::OnPlayersChanged, RaidManager::OnNodeChanged,
              RaidPlayer::OnDealDamage, RaidPlayer::OnTakeDamage);
    KeepFresh([this] { ShowVault(); }, RaidManager::OnVaultUpdated);
    KeepFresh([this] { ShowEquipment(); }, RaidPlayer::OnEquipItem, RaidPlayer::OnUnequipItem,
              RaidManager::OnNodeChanged);
    Every(0.5, [this] { ShowTimes(); });
}

void RaidScreen::OnShown()
{
    GameBackgroundManager::Instance().SetBackground(BackgroundType::Raids);
}

void RaidScreen::OnHidden()
{
    auto &background = GameBackgroundManager::Instance();
    if (background.ActiveBackground().Type == BackgroundType::Raids)
        background.SetBackground(BackgroundType::Game);
}

/// Closes the raid's popups, and the confirmation dialog for leaving the raid. After the raid, accepting that
/// dialog would leave the party.
void RaidScreen::OnEnd()
{
    RestoreGameFrame();
    for (const auto popup : {HardPopup::RaidNodesPopup, HardPopup::EnemySimpleStatsPopup,
                             HardPopup::RaidTaskSelectionPopup, HardPopup::ConfirmationPopup})
        PopupManager::Instance().ClosePopupIfActive(popup);
    NavigationManager::Instance().SelectTab(Content::Raids);
}

void RaidScreen::ShowPhase()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    const bool fights = raid->IsFighting() && !raid->IsCitadel();
    if (fights)
        PopupManager::Instance().ClosePopupIfActive(HardPopup::RaidTaskSelectionPopup);
    activityList.SetActive(!fights);
    battle.SetActive(fights);
    citadel.SetActive(raid->IsCitadel());
}

void RaidScreen::ShowTitle()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    if (raid->Nodes.IsPreparation())
        return ShowPreparationTime(*raid);
    if (raid->IsCitadel())
        return title.SetMarkup(Markup::Localized("defend_the_citadel"));
    const auto &raidNodes = raid->Nodes;
    if (raidNodes.GetCurrentPhase() == RaidPhase::Boss)
        return title.SetMarkup(Markup::Localized("final_battle"));
    title.SetMarkup(
        Markup::Localized("raid_enemies_defeated2", {raidNodes.GetCurrentPhaseNumber(RaidPhase::Battle),
                                                     raidNodes.GetPhaseCount(RaidPhase::Battle),
                                                     raid->EnemiesDefeated(), raid->Enemies.size()}));
}

/// Shows the remaining time. When it is over, the last text stays until the server starts the battle.
void RaidScreen::ShowPreparationTime(const RunningRaid &raid)
{
    const auto now = GameTime::Now();
    if (now >= raid.PreparationEnd)
        return;
    const auto left = GetLocalizedTimerWithTwoValues(now, raid.PreparationEnd);
    const int number = raid.Nodes.GetCurrentPhaseNumber(RaidPhase::SubsequentPreparation);
    title.SetMarkup(raid.IsCitadel() ? Markup::Localized("hostiles_are_here_in_x", {left})
                                     : Markup::Localized("raids_prep_phase_ending_in_x_2", {number, left}));
}

void RaidScreen::ShowTimes()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    if (raid->Nodes.IsPreparation())
        ShowPreparationTime(*raid);
    party.SetMarkup(Markup::Localized("party_min_max_and_time",
                                      {raid->Players.size(), int(raid->LevelInfo.GroupSizeMax),
                                       GetLocalizedTimerWithTwoValues(raid->StartTime, GameTime::Now())}));
}

void RaidScreen::ShowMembers()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    ShowTimes();
    members.Fill(raid->Players, [index = size_t(0), raid](RaidMemberEntry &row, const auto &player) mutable {
        row.Setup(index++, *player, *raid);
    });
}

void RaidScreen::ShowVault()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    vault.Fill(raid->Vault.Items(), [](ItemTile &tile, const ItemChange &stack) {
        tile.Setup(stack);
        tile.SetExternalActivation(true, true);
        tile.SetupOnClickAction(
            [](const ItemTile &pressed) { RaidManager::Instance().UseVaultItem(*pressed.Item()); });
    });
}

void RaidScreen::ShowEquipment()
{
    const auto *raid = RaidManager::Instance().Running();
    const auto self = raid ? raid->Self() : nullptr;
    if (!self)
        return;
    // Players do not fight at the citadel, so empty equipment slots are hidden there. Equipped items stay
    // visible, so that the player can unequip them.
    equipment.Show(*self, !raid->IsCitadel());
    equipment.SetActive(raid->IsCitadel() ? self->HasEquipment() : !raid->IsFighting());
}
