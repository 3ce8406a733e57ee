#include "screens/chat/SettingsPopupBlocksTab.h"

#include "base/Log.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

SettingsPopupBlocksTab::SettingsPopupBlocksTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::Blocks, true)
{
    WhileActive(username.OnSubmit, [this] { Block(); });
    WhileActive(block.OnClick, [this] { Block(); });
    WhileActive(PlayerBlocks::OnPlayerBlocked, [this](const std::string &blocked) {
        username.SetText("");
        for (const BlockedPlayerEntry &row : players)
            if (row.name.Text() == blocked)
                Popups::ShowError("player_already_blocked");
    });
    KeepFresh([this] { Refresh(); }, PlayerBlocks::OnPlayerBlocked, PlayerBlocks::OnPlayerUnblocked,
              PlayerBlocks::OnBlockedPlayersReceived);
}

void SettingsPopupBlocksTab::OnShown()
{
    username.SetText("");
    auto &blocks = PlayerData::Instance().Blocks;
    blocks.RequestBlockedPlayers();
    Log::Info("Blocked players: " + std::to_string(blocks.BlockedPlayers.size()));
}

void SettingsPopupBlocksTab::Block()
{
    if (const auto name = username.TrimmedText(); !name.empty())
        PlayerData::Instance().Blocks.SendBlockRequestToServer(name);
}

void SettingsPopupBlocksTab::Refresh()
{
    players.Fill(PlayerData::Instance().Blocks.BlockedPlayers);
    nobody.SetVisible(players.Size() == 0);
}
