import QtQuick
import Game.ui

GText {
    required property TextRow screen

    widget: screen.text
    font: Theme.small
    tone: Theme.soft
    wrapMode: Text.Wrap
    topPadding: 4
    bottomPadding: 4
}
