import QtQuick
import Game.clanevents

ClanCupList {
    id: view
    required property ClanCupPopupPastWinners viewModel

    model: viewModel.entries
}
