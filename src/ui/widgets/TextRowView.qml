import QtQuick
import Game.ui

GText {
    required property TextRow viewModel

    widget: viewModel.text
    font: Theme.small
    textColor: Theme.secondaryText
    wrapMode: Text.Wrap
    topPadding: 4
    bottomPadding: 4
}
