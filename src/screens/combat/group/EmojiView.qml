import QtQuick
import Game.combat
import Game.ui

GIcon {
    required property Emoji viewModel

    widget: viewModel.picture
    size: 72
}
