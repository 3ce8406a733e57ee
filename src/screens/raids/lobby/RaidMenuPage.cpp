/*
 * Fills one raid's page from its level record and wires the two buttons. The record is looked up
 * by raid type on each refresh and again for the loot popup; if there is none, an error is logged
 * and nothing is shown or opened. The lobby button only sends a request to the server, through
 * `ActivityManager`.
 */
#include "screens/raids/lobby/RaidMenuPage.h"

#include "data/raids/RaidsDatabases.h"
#include "messages/RaidMessages.h"
#include "screens/inventory/LootInfoPopup.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "ui/text/Markup.h"

RaidMenuPage::RaidMenuPage(ViewModel *parent, ::RaidType type) : ViewModel(parent), RaidType(type)
{
    WhileActive(loot.OnClick, [this] { ShowLoot(RaidType); });
    WhileActive(gather.OnClick, [this] { OnRaidsButtonPressed(); });
    KeepFresh([this] { Refresh(); });
}

void RaidMenuPage::Refresh()
{
    const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(RaidType);
    // Returns before any widget is touched, so the page keeps its former texts when the record is
    // missing.
    if (!level)
        return Log::Error("RaidsLevelInfo not found!");
    raid.SetMarkup(Markup::Localized(level->LevelId));
    raid.SetIcon("Raids/" + level->LevelId);
    description.SetMarkup(Markup::Localized(level->LevelId + "_description_2"));
    requirements.SetMarkup(
        Markup::Localized("raids_level_1_entry_requirement", {level->RequiredBossKillsForEntry}));
}

void RaidMenuPage::ShowLoot(::RaidType type)
{
    constexpr float rarestToHide = 0.05f;
    if (const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type))
        LootInfoPopup::Open(level->LevelId, level->Rewards, rarestToHide);
    else
        Log::Error("RaidsLevelInfo not found!");
}

void RaidMenuPage::OnRaidsButtonPressed() const
{
    // The callback copies the raid type instead of capturing `this`, so it does not depend on the
    // page's lifetime.
    ActivityManager::Begin(Activity::RaidLobby, [type = RaidType] {
        NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = type});
        Log::Info("CreateRaidsLobbyMessage sent");
    });
}
