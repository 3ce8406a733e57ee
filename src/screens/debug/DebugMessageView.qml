import QtQuick
import Game.debug
import Game.ui

GText {
    required property DebugMessage screen

    widget: screen.text
    bottomPadding: 4
    font: Theme.note
    wrapMode: Text.Wrap
}
