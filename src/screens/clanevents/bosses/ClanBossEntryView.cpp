/*
 * Fills the panel of one clan boss from fixed data and from the server's replies. The constructor
 * sets up what does not change, and each time the view is shown it requests the current state. The
 * reply updates the kill requirements, the modifier tiers and the number of fighters. The button
 * for entering the party then reads the requirements and that number.
 */
#include "screens/clanevents/bosses/ClanBossEntryView.h"

#include "engine/LocalizationManager.h"
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"
#include "screens/inventory/LootInfoPopup.h"
#include "session/NetworkClient.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

// Keeps a reference to `bossInfo`, so the boss data must outlive this view.
ClanBossEntryView::ClanBossEntryView(ViewModel *parent, const ClanBossInfo &bossInfo)
    : ViewModel(parent), bossInfo(bossInfo)
{
    bossImage.SetIcon("Combat/" + bossInfo.BossNameLocalizationKey);
    for (const auto &options : bossInfo.ModifierOptions)
        modifiers.Add(bossInfo.BossType, options.Modifier);
    buyModifiers.SetVisible(!bossInfo.ModifierOptions.empty());
    WhileActive(NetworkEvents::OnClanBossInfoReceived,
                std::bind_front(&ClanBossEntryView::OnClanBossInfoReceived, this));
    WhileActive(lootInfo.OnClick,
                [&bossInfo] { LootInfoPopup::Open(bossInfo.BossNameLocalizationKey, bossInfo.LootTable); });
    WhileActive(buyModifiers.OnClick, [this] { OnBuyModifiersButtonPressed(); });
    WhileActive(enterParty.OnClick, [this] { OnEnterPartyButtonPressed(); });
    WhileActive(ClanBossFightManager::OnEnd, [this] { OnShown(); }); // requests the new number of players
    KeepFresh([this] { ShowTexts(); });
}

void ClanBossEntryView::ShowTexts()
{
    title.SetText(GetLocalizedValue(bossInfo.BossNameLocalizationKey));
    description.SetText(GetLocalizedValue(bossInfo.DescriptionLocalizationKey));
    playersInFight.SetVisible(fighterCount.has_value());
    // Before the first reply this text says 0, but the line above keeps it hidden.
    playersInFight.SetText(GetLocalizedValue("players_in_battle", std::to_string(fighterCount.value_or(0))));
}

void ClanBossEntryView::OnShown()
{
    NetworkClient::SendData(RequestClanBossInfoMessage{.BossType = bossInfo.BossType});
}

/// Ignores responses about other bosses, which may arrive after the player has switched to this boss.
void ClanBossEntryView::OnClanBossInfoReceived(const RequestClanBossInfoMessage &message)
{
    // A reply with the type `None` is accepted for whichever boss this view shows.
    if (message.BossType != ClanEventBossType::None && message.BossType != bossInfo.BossType)
        return;
    // A missing map counts as an empty one, so the requirements are still listed, with 0 kills
    // each.
    UpdatePvmStatRequirements(message.Stats.value_or(OrderedMap<PvmStatType, int>()));
    const auto tiers = message.ActiveModifiers.value_or(OrderedMap<ClanBossModifierType, int>());
    for (auto &modifier : modifiers) {
        const auto *tier = tiers.Find(modifier.ModifierType);
        // A modifier that the reply does not list goes back to tier 0, so an outdated tier does
        // not stay visible.
        modifier.Setup(tier ? *tier : 0);
    }
    fighterCount = message.PlayersInFight;
    ShowTexts();
}

void ClanBossEntryView::UpdatePvmStatRequirements(const OrderedMap<PvmStatType, int> &stats)
{
    // The boss data decides which requirements are listed for the player's game mode, and `stats`
    // only supplies the kills. A requirement without an entry in `stats` gets 0 kills.
    killRequirements.Fill(bossInfo.GetPvmStatRequirements(PlayerData::Instance().GameMode),
                          [&](ClanBossKillRequirementEntry &entry, const PvmStatRequirement &required) {
                              const auto *kills = stats.Find(required.StatType);
                              entry.Setup(required, kills ? *kills : 0);
                          });
}

/// Shows an error if the player has not killed another boss often enough. Returns true if the server has not
/// sent the requirements yet, because the server checks them as well.
bool ClanBossEntryView::RequirementsMet()
{
    for (const auto &entry : killRequirements)
        if (!entry.RequirementsMet()) {
            Popups::ShowError("clan_boss_kill_requirements_not_met");
            return false;
        }
    return true;
}

void ClanBossEntryView::OnBuyModifiersButtonPressed() const
{
    Popups::Open<ClanBossModifiersPopup>(bossInfo);
    // The loading indicator stays until ClanBossModifiersPopup has received the tiers and hides
    // it.
    Popups::ShowLoading();
}

void ClanBossEntryView::OnEnterPartyButtonPressed()
{
    // The second argument is true from one fighter upwards. A number that the server has not sent
    // yet counts as 0.
    if (RequirementsMet())
        ClanBossParty::RequestToJoin(bossInfo.BossType, fighterCount.value_or(0) > 0);
}
