import QtQuick
import Game.skilling
import Game.ui

GText {
    required property CostRow screen

    widget: screen.label
    color: !enabled ? Theme.off : widget.color ? Theme.color(widget.color) : Theme.soft
    font: Theme.note
    wrapMode: Text.Wrap
}
