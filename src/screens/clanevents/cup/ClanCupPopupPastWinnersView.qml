import QtQuick
import Game.clanevents

ClanCupList {
    id: view
    required property ClanCupPopupPastWinners screen

    model: screen.entries
}
