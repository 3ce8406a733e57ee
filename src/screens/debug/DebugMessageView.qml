import QtQuick
import Game.debug
import Game.ui

GText {
    required property DebugMessage viewModel

    widget: viewModel.text
    bottomPadding: 4
    font: Theme.note
    wrapMode: Text.Wrap
}
