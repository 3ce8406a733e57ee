import QtQuick
import Game.clanevents
import Game.ui

ClanCupList {
    id: view
    required property ClanCupPopupPastWinners screen

    model: screen.entries
}
