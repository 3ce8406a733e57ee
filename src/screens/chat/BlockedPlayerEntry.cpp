#include "screens/chat/BlockedPlayerEntry.h"

#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

BlockedPlayerEntry::BlockedPlayerEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(unblock.OnClick, [this] { ConfirmUnblocking(); });
}

void BlockedPlayerEntry::ConfirmUnblocking() const
{
    Popups::Ask("unblock_player_confirmation", {name.Text()},
                [username = name.Text()] {
                    PlayerData::Instance().Blocks.SendUnblockPlayerRequestToServer(username);
                },
                {.actionKey = "unblock"});
}
