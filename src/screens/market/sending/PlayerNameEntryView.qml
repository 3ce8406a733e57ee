import QtQuick
import Game.market
import Game.ui

GButton {
    required property PlayerNameEntry viewModel

    widget: viewModel.button
}
