#include "screens/chat/BlockedPlayerEntry.h"

#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

BlockedPlayerEntry::BlockedPlayerEntry(Screen *above) : Screen(above)
{
    WhileActive(unblock.OnClick, [this] { AskWhetherToUnblock(); });
}

void BlockedPlayerEntry::AskWhetherToUnblock() const
{
    Popups::Ask("unblock_player_confirmation", {name.Text()},
                [username = name.Text()] {
                    PlayerData::Instance().Blocks.SendUnblockPlayerRequestToServer(username);
                },
                {.name = "unblock"});
}
